/*
 * Writes an anchor as one or two words and reads it back: a share of {0, 1} is "top-left". Only
 * the side of the middle is written, so 0.3 becomes "left" and comes back as 0.
 */
#include "engine/canvas/layout/anchor.h"

#include "base/error.h"
#include "core/json/json_writer.h"

#include <nlohmann/json.hpp>

#include <ranges>

namespace Engine {

void WriteJson(JsonWriter& json, const Anchor& anchor) {
    const auto word = [](float share, const char* low, const char* high) {
        return std::string(share < 0.5f ? low : share > 0.5f ? high : "");
    };
    const std::string row = word(anchor.Share.y, "bottom", "top"), column = word(anchor.Share.x, "left", "right");
    const std::string name = row + (row.empty() || column.empty() ? "" : "-") + column;
    json.Text(name.empty() ? "center" : name);
}

void ReadJson(const Json& json, Anchor& anchor) {
    if (!json.is_string()) throw FormatError("expected the name of an anchor");
    // An axis that no word names stays in the middle: "top" gives {0.5, 1}.
    Anchor read;
    for (const auto part : std::views::split(json.get_ref<const std::string&>(), '-')) {
        const std::string_view word(part.begin(), part.end());
        if (word == "top" || word == "bottom")
            read.Share.y = word == "top" ? 1 : 0;
        else if (word == "left" || word == "right")
            read.Share.x = word == "right" ? 1 : 0;
        else if (word != "center")
            throw FormatError("there is no anchor '" + std::string(word) + "'");
    }
    // Only now, so that a wrong name leaves the caller's anchor as it was.
    anchor = read;
}

} // namespace Engine
