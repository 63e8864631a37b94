/*
 * Builds rich text tags as plain strings, the larger ones by nesting the smaller. Some close what
 * they open, while Style and SpriteIndent leave their tag open for the text that follows.
 */
#include "framework/dormant/more_rich_tags.h"

#include "base/text/format.h"
#include "framework/text/rich_tag.h"

namespace Vantor {

using Text::Format;

std::string RichTag::FontSize(float size, std::string_view text) { return Format("<size={0}>{1}</size>", size, text); }
std::string RichTag::Style(std::string_view name) { return Format("<style={0}>", name); }

std::string RichTag::Number(std::string_view number) { return Format("<color=#48cd6f>{0}</color>", number); }
std::string RichTag::BigNumber(std::string_view number) { return RelScale(120, Number(number)); }
std::string RichTag::GrayArrow() { return "<color=#b5b5cb><sprite name=arrow></color>"; }

std::string RichTag::SpriteIndent(std::string_view name, float indentPercent) {
    return Format("{0}<indent={1}%>", Sprite(name), indentPercent);
}

std::string RichTag::BigSpriteIndent(std::string_view name, int percentSize, float offset, float indentPercent) {
    // Nested from the inside out: the sprite with its open indent, then the scale, then the
    // offset.
    return VOffset(offset, RelScale(static_cast<float>(percentSize), SpriteIndent(name, indentPercent)));
}

} // namespace Vantor
