/*
 * Turns colours into text and bytes and back. Parse looks a name up in a table and reads the hex
 * text found there as if it had been passed in; each channel goes through a byte on its way to a
 * float. ToText takes the opposite way through ToBytes and leaves the opacity out, so a half
 * transparent colour reads back as opaque.
 */
#include "base/math/color.h"

#include "base/text/numbers.h"
#include "base/text/text.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>

namespace Vantor {

// Every value begins with '#', which ends the recursion in Parse after one step.
static constexpr std::pair<std::string_view, std::string_view> Named[] = {{"aqua", "#00FFFF"}, {"black", "#000000"},
    {"blue", "#0000FF"}, {"brown", "#A52A2A"}, {"cyan", "#00FFFF"}, {"darkblue", "#00008B"}, {"fuchsia", "#FF00FF"},
    {"gray", "#808080"}, {"green", "#008000"}, {"grey", "#808080"}, {"lightblue", "#ADD8E6"}, {"lime", "#00FF00"},
    {"magenta", "#FF00FF"}, {"maroon", "#800000"}, {"navy", "#000080"}, {"olive", "#808000"}, {"orange", "#FFA500"},
    {"purple", "#800080"}, {"red", "#FF0000"}, {"silver", "#C0C0C0"}, {"teal", "#008080"}, {"white", "#FFFFFF"},
    {"yellow", "#FFFF00"}};

std::optional<Color> Color::Parse(std::string_view text) {
    if (!text.starts_with('#')) {
        const auto named =
            std::ranges::find_if(Named, [&](const auto& each) { return Text::EqualsIgnoreCase(each.first, text); });
        return named == std::end(Named) ? std::nullopt : Parse(named->second);
    }
    text.remove_prefix(1);
    if (text.size() != 3 && text.size() != 4 && text.size() != 6 && text.size() != 8) return {};
    const std::size_t digits = text.size() > 4 ? 2 : 1; // of each channel
    // Without opacity digits the last byte stays 255, fully opaque.
    std::array<std::uint8_t, 4> bytes = {0, 0, 0, 255};
    for (std::size_t i = 0; digits * i < text.size(); ++i) {
        const char* start = text.data() + digits * i;
        // Stopping early means a character that is no hex digit: "1G" ends after the 1 and is
        // refused.
        if (std::from_chars(start, start + digits, bytes[i], 16).ptr != start + digits) return {};
        // Doubles the digit: in "#F80" the 8 becomes 0x88, so F reaches the full 255.
        if (digits == 1) bytes[i] *= 0x11;
    }
    return FromBytes(bytes);
}

Color Color::FromBytes(std::array<std::uint8_t, 4> bytes) {
    const auto channel = [](std::uint8_t byte) { return static_cast<float>(byte) / 255; };
    return {channel(bytes[0]), channel(bytes[1]), channel(bytes[2]), channel(bytes[3])};
}

std::array<std::uint8_t, 4> Color::ToBytes() const {
    const auto byte = [](float channel) {
        // Clamped before the cast, which keeps only the low 8 bits: a channel of 1.2 gives 306 and
        // would end up as 50.
        return static_cast<std::uint8_t>(std::clamp(ToInt(Round(channel * 255)), 0, 255));
    };
    return {byte(R), byte(G), byte(B), byte(A)};
}

std::string ToText(const Color& color) {
    const auto bytes = color.ToBytes();
    return fmt::format("#{:02X}{:02X}{:02X}", bytes[0], bytes[1], bytes[2]);
}

} // namespace Vantor
