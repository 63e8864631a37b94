/*
 * Parses numbers with std::from_chars after tidying the text; the template's body is here, so
 * other files can use just the types instantiated at the end.
 */
#include "core/text/strings.h"

#include <algorithm>
#include <charconv>
#include <type_traits>

namespace Vantor::Text {

template <class T> std::optional<T> ParseNumber(std::string_view text) {
    std::string digits(Trim(text));
    if (std::is_floating_point_v<T>) std::ranges::replace(digits, ',', '.');
    // from_chars accepts no plus sign. "+5" loses it, while "+-5" keeps it and fails.
    if (digits.starts_with('+') && !digits.starts_with("+-")) digits.erase(0, 1);
    T number{};
    const char* const end = digits.data() + digits.size();
    const auto [stop, error] = std::from_chars(digits.data(), end, number);
    // The whole text must be consumed: "12a" stops at the letter and gives nothing.
    return error == std::errc() && stop == end ? std::optional(number) : std::nullopt;
}

template std::optional<int> ParseNumber(std::string_view);
template std::optional<long long> ParseNumber(std::string_view);
template std::optional<float> ParseNumber(std::string_view);
template std::optional<double> ParseNumber(std::string_view);

} // namespace Vantor::Text
