#pragma once

#include "base/math/color.h"

#include <optional>
#include <string_view>

namespace Engine {

// A tag in a text: "<size=140%>", "</size>". rich_text.h says what each does.
struct TextTag {
    enum class Kind { Colored, Sized, Bold, Sprite, Raised, Indented, Styled };

    Kind What;
    bool IsEnd = false;
    std::string_view Value = {}; // "140%"

    // What the value says; nothing when it cannot be read.
    std::optional<float> Length(float whole) const; // in units, or as a percentage of the whole
    std::optional<float> Number(std::string_view unit) const;
    std::optional<Vantor::Color> Color() const; // "#RRGGBB" or a name

    // Takes the tag off the text that begins with it. Nothing when that begins with anything else.
    static std::optional<TextTag> Take(std::string_view& text);
};

} // namespace Engine
