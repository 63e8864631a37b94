#pragma once

#include "base/namespace.h"

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Vantor {

// A colour as the eye sees it: red, green, blue and opacity from 0 to 1.
struct Color {
    float R = 0, G = 0, B = 0, A = 1;

    // Reads "#RRGGBB" or "#RRGGBBAA", their short forms "#RGB" and "#RGBA", or a common name such as "teal".
    static std::optional<Color> Parse(std::string_view text);

    // The channels as 0 to 255: clamped, then rounded.
    static Color FromBytes(std::array<std::uint8_t, 4> bytes);
    std::array<std::uint8_t, 4> ToBytes() const;

    bool operator==(const Color&) const = default;
};

std::string ToText(const Color& color); // "#RRGGBB"

} // namespace Vantor
