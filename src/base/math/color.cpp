#include "base/math/color.h"

#include "base/text/numbers.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>

namespace Vantor {

std::optional<Color> Color::Parse(std::string_view text) {
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return {};
    std::array<std::uint8_t, 4> bytes = {0, 0, 0, 255};
    for (std::size_t i = 0; 2 * i + 1 < text.size(); ++i) {
        const char* start = text.data() + 2 * i + 1;
        if (std::from_chars(start, start + 2, bytes[i], 16).ptr != start + 2) return {};
    }
    return FromBytes(bytes);
}

Color Color::FromBytes(std::array<std::uint8_t, 4> bytes) {
    const auto channel = [](std::uint8_t byte) { return static_cast<float>(byte) / 255; };
    return {channel(bytes[0]), channel(bytes[1]), channel(bytes[2]), channel(bytes[3])};
}

std::array<std::uint8_t, 4> Color::ToBytes() const {
    const auto byte = [](float channel) {
        return static_cast<std::uint8_t>(std::clamp(ToInt(Round(channel * 255)), 0, 255));
    };
    return {byte(R), byte(G), byte(B), byte(A)};
}

std::string ToText(const Color& color) {
    const auto bytes = color.ToBytes();
    return fmt::format("#{:02X}{:02X}{:02X}", bytes[0], bytes[1], bytes[2]);
}

} // namespace Vantor
