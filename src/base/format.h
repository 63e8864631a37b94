#pragma once

#include "base/namespace.h"

#include <concepts>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

namespace Vantor {

// One value on its way into a text. Besides numbers and texts it takes every type that has a `ToText(value)`.
class FormatArgument {
public:
    FormatArgument(bool value) : _value(std::string_view(value ? "true" : "false")) {}
    template <std::integral T> FormatArgument(T value) {
        if constexpr (std::signed_integral<T>)
            _value = static_cast<long long>(value);
        else
            _value = static_cast<unsigned long long>(value);
    }
    FormatArgument(float value) : _value(value) {}
    FormatArgument(double value) : _value(value) {}
    FormatArgument(const char* value) : _value(std::string_view(value ? value : "")) {}
    FormatArgument(std::string_view value) : _value(value) {}
    FormatArgument(const std::string& value) : _value(std::string_view(value)) {}
    template <class T>
        requires requires(const T& value) {
            { ToText(value) } -> std::convertible_to<std::string>;
        }
    FormatArgument(const T& value) : _value(std::string(ToText(value))) {}

    // `pattern` is empty, or made of '0' and '.': "000" pads with zeros, "0.00" gives two decimals.
    void AppendTo(std::string& text, std::string_view pattern) const;

private:
    std::variant<long long, unsigned long long, float, double, std::string_view, std::string> _value;
};

namespace Text {

std::string FormatArguments(std::string_view format, std::span<const FormatArgument> arguments);

// Fills the placeholders of a text: `Format("{0:000}.{1}", 7, "save")` is "007.save". "{{" and "}}" give one brace.
// A placeholder without an argument, an unknown pattern or a stray brace throws FormatError.
template <class... Arguments> std::string Format(std::string_view format, const Arguments&... arguments) {
    if constexpr (sizeof...(arguments) == 0)
        return FormatArguments(format, {});
    else {
        const FormatArgument list[] = {FormatArgument(arguments)...};
        return FormatArguments(format, list);
    }
}

} // namespace Text
} // namespace Vantor
