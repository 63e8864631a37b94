/*
 * Wraps texts in markup by plain formatting, so the result of one call can be the text of another.
 * Nothing is escaped here.
 */
#include "framework/text/rich_tag.h"

#include "base/text/format.h"

namespace Vantor {

using Text::Format;

std::string RichTag::Bold(std::string_view text) { return Format("<b>{0}</b>", text); }

std::string RichTag::Colored(const Color& color, std::string_view text) {
    return Format("<color={0}>{1}</color>", color, text);
}

std::string RichTag::RelScale(float percent, std::string_view text) {
    return Format("<size={0}%>{1}</size>", percent, text);
}

std::string RichTag::VOffset(float letterHeights, std::string_view text) {
    return Format("<voffset={0}em>{1}</voffset>", letterHeights, text);
}

std::string RichTag::Sprite(std::string_view name) { return Format("<sprite name=\"{0}\">", name); }

std::string RichTag::BigSprite(std::string_view name, int percentSize, float offset) {
    return VOffset(offset, RelScale(static_cast<float>(percentSize), Sprite(name)));
}

} // namespace Vantor
