/*
 * Fills numbered placeholders in a single pass over the format. `FormatArguments` copies plain
 * text up to the next brace, checks the placeholder there and lets its argument append itself.
 * `AppendTo` picks the conversion by the stored type, and numbers with a pattern go through
 * `ByPattern`. A malformed format throws, so the text built so far is dropped.
 */
#include "base/text/format.h"

#include "base/error.h"
#include "base/text/numbers.h"

#include <algorithm>
#include <charconv>
#include <type_traits>

namespace Vantor {

namespace {

// "0.00" writes two decimals, "000" at least three digits before the point.
template <class Number> std::string ByPattern(Number value, std::string_view pattern) {
    // For -7.5 and "000.00" there are 3 digits and 2 decimals. The text "-7.50" has one digit
    // before the point, so two zeros go in behind the sign: "-007.50".
    const auto point = pattern.find('.');
    const std::size_t digits = std::min(point, pattern.size());
    const std::size_t decimals = point == std::string_view::npos ? 0 : pattern.size() - point - 1;
    std::string text;
    if constexpr (std::is_integral_v<Number>) {
        text = std::to_string(value);
        if (decimals > 0) text.append(".").append(decimals, '0');
    } else {
        text = ToFixedText(value, static_cast<int>(decimals));
    }
    const std::size_t sign = text.starts_with('-') ? 1 : 0;
    const std::size_t before = std::min(text.find('.'), text.size()) - sign;
    if (before < digits) text.insert(sign, digits - before, '0');
    return text;
}

} // namespace

void FormatArgument::AppendTo(std::string& text, std::string_view pattern) const {
    std::visit(
        [&]<class T>(const T& value) {
            // Texts and characters ignore the pattern. They must be caught before the number
            // branches, where a `char` would be written as its code.
            if constexpr (std::is_same_v<T, Other>)
                text += value.Text(value.Value);
            else if constexpr (std::is_same_v<T, char> || std::is_same_v<T, std::string_view>)
                text += value;
            else if (!pattern.empty())
                text += ByPattern(value, pattern);
            else if constexpr (std::is_floating_point_v<T>)
                text += ToText(value);
            else
                text += std::to_string(value);
        },
        _value);
}

std::string Text::FormatArguments(std::string_view format, std::span<const FormatArgument> arguments) {
    const auto fail = [&](std::string_view why) {
        return FormatError(std::string(why) + " in '" + std::string(format) + "'");
    };
    std::string text;
    text.reserve(format.size() + 16 * arguments.size());
    std::size_t at = 0;
    while (at < format.size()) {
        const auto brace = format.find_first_of("{}", at);
        text += format.substr(at, brace - at);
        if (brace == std::string_view::npos) break;
        // Doubled braces are looked for first, so "{{0}" is a literal "{0" followed by a stray
        // brace, and throws.
        if (format.substr(brace + 1).starts_with(format[brace])) {
            text += format[brace];
            at = brace + 2;
            continue;
        }
        const auto end = format.find('}', brace);
        if (format[brace] == '}' || end == std::string_view::npos) throw fail("Stray brace");

        std::string_view inside = format.substr(brace + 1, end - brace - 1);
        std::size_t index = 0;
        // For "{0:000}" this reads 0 and stops at the colon, leaving ":000". "{}" and "{-1}" hold
        // no unsigned number and throw.
        const auto [stop, error] = std::from_chars(inside.data(), inside.data() + inside.size(), index);
        if (error != std::errc()) throw fail("Placeholder without a number");
        if (index >= arguments.size()) throw fail("Missing argument");
        inside.remove_prefix(static_cast<std::size_t>(stop - inside.data()));
        if (!inside.empty()) {
            // At most one point gets through, so `ByPattern` can count all characters behind it as
            // decimals.
            if (inside.front() != ':' || inside.find_first_not_of("0.", 1) != std::string_view::npos ||
                inside.find('.') != inside.rfind('.'))
                throw fail("Unknown pattern");
            inside.remove_prefix(1);
        }
        arguments[index].AppendTo(text, inside);
        at = end + 1;
    }
    return text;
}

} // namespace Vantor
