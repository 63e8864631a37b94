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

std::string RichTag::FontSize(float size, std::string_view text) { return Format("<size={0}>{1}</size>", size, text); }

std::string RichTag::VOffset(float letterHeights, std::string_view text) {
    return Format("<voffset={0}em>{1}</voffset>", letterHeights, text);
}

std::string RichTag::Style(std::string_view name) { return Format("<style={0}>", name); }

std::string RichTag::Number(std::string_view number) { return Format("<color=#48cd6f>{0}</color>", number); }
std::string RichTag::BigNumber(std::string_view number) { return RelScale(120, Number(number)); }
std::string RichTag::GrayArrow() { return "<color=#b5b5cb><sprite name=arrow></color>"; }

std::string RichTag::Sprite(std::string_view name) { return Format("<sprite name=\"{0}\">", name); }

std::string RichTag::SpriteIndent(std::string_view name, float indentPercent) {
    return Format("{0}<indent={1}%>", Sprite(name), indentPercent);
}

std::string RichTag::BigSprite(std::string_view name, int percentSize, float offset) {
    return VOffset(offset, RelScale(static_cast<float>(percentSize), Sprite(name)));
}

std::string RichTag::BigSpriteIndent(std::string_view name, int percentSize, float offset, float indentPercent) {
    return VOffset(offset, RelScale(static_cast<float>(percentSize), SpriteIndent(name, indentPercent)));
}

} // namespace Vantor
