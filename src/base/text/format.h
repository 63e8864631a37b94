#pragma once

#include "base/namespace.h"

#include <concepts>
#include <initializer_list>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

namespace Vantor {

// One value on its way into a text. Besides numbers and texts it takes every type that has a `ToText(value)`. It only
// refers to the value.
class FormatArgument {
public:
    template <std::integral T> FormatArgument(T value) {
        if constexpr (std::same_as<T, bool>)
            _value = std::string_view(value ? "true" : "false");
        else if constexpr (std::same_as<T, char>)
            _value = value;
        else if constexpr (std::signed_integral<T>)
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
    FormatArgument(const T& value)
        : _value(Other{std::addressof(value),
              [](const void* other) -> std::string { return ToText(*static_cast<const T*>(other)); }}) {}

    // `pattern` is empty, or made of '0' and '.': "000" pads with zeros, "0.00" gives two decimals.
    void AppendTo(std::string& text, std::string_view pattern) const;

private:
    struct Other {
        const void* Value;
        std::string (*Text)(const void* value);
    };
    std::variant<long long, unsigned long long, float, double, char, std::string_view, Other> _value;
};

namespace Text {

std::string FormatArguments(std::string_view format, std::span<const FormatArgument> arguments);

// Fills the placeholders of a text: `Format("{0:000}.{1}", 7, "save")` is "007.save". "{{" and "}}" give one brace.
// A placeholder without an argument, an unknown pattern or a stray brace throws FormatError.
template <class... Arguments> std::string Format(std::string_view format, const Arguments&... arguments) {
    return FormatArguments(format, std::initializer_list<FormatArgument>{arguments...});
}

} // namespace Text
} // namespace Vantor
