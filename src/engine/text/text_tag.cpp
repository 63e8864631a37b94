#include "engine/text/text_tag.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <utility>

namespace Engine {

namespace {

using enum TextTag::Kind;

struct Form {
    TextTag::Kind What;
    std::string_view Begin, End;
};
constexpr Form Forms[] = {
    {Colored, "<color=", "</color>"},
    {Sized, "<size=", "</size>"},
    {Bold, "<b>", "</b>"},
    {Sprite, "<sprite name=", ""},
    {Raised, "<voffset=", "</voffset>"},
    {Indented, "<indent=", "</indent>"},
    {Styled, "<style=", "</style>"},
};

std::string_view WithoutQuotes(std::string_view value) {
    const bool isQuoted = value.size() >= 2 && value.front() == '"' && value.back() == '"';
    return isQuoted ? value.substr(1, value.size() - 2) : value;
}

constexpr std::pair<std::string_view, std::string_view> ColorNames[] = {{"red", "#D94B3D"}, {"yellow", "#F2B33D"},
    {"green", "#27913F"}, {"blue", "#3C8FD6"}, {"black", "#23323D"}, {"grey", "#7A8790"}, {"white", "#FFFFFF"}};

} // namespace

std::optional<TextTag> TextTag::Take(std::string_view& text) {
    for (const auto& [what, begin, end] : Forms) {
        if (!end.empty() && text.starts_with(end)) {
            text.remove_prefix(end.size());
            return TextTag{what, true};
        }
        if (!text.starts_with(begin)) continue;
        if (what == Bold) {
            text.remove_prefix(begin.size());
            return TextTag{what};
        }
        const std::size_t close = text.find_first_of("<>\n", begin.size());
        if (close == text.npos || text[close] != '>') return std::nullopt;
        const std::string_view value = text.substr(begin.size(), close - begin.size());
        text.remove_prefix(close + 1);
        return TextTag{what, false, WithoutQuotes(value)};
    }
    return std::nullopt;
}

std::optional<float> TextTag::Number(std::string_view unit) const {
    if (!Value.ends_with(unit)) return std::nullopt;
    const char* const last = Value.data() + Value.size() - unit.size();
    float number;
    const auto [end, error] = std::from_chars(Value.data(), last, number);
    if (error != std::errc() || end != last || !std::isfinite(number)) return std::nullopt;
    return number;
}

std::optional<float> TextTag::Length(float whole) const {
    if (const auto percent = Number("%")) return *percent / 100 * whole;
    return Number("");
}

std::optional<Color> TextTag::Color() const {
    const auto named = std::ranges::find(ColorNames, Value, [](const auto& name) { return name.first; });
    return Vantor::Color::Parse(named == std::end(ColorNames) ? Value : named->second);
}

} // namespace Engine
