#pragma once

#include <string>
#include <string_view>

// Tags that no text has today.
namespace Vantor::RichTag {

std::string FontSize(float size, std::string_view text);
std::string Style(std::string_view name); // for all that follows

// Numbers that stand out in green, and the arrow between an old value and a new one.
std::string Number(std::string_view number);
std::string BigNumber(std::string_view number);
std::string GrayArrow();

// A picture after which the text may go on at a distance from the start of the line, in percents of the line.
std::string SpriteIndent(std::string_view name, float indentPercent);
std::string BigSpriteIndent(std::string_view name, int percentSize, float offset, float indentPercent);

} // namespace Vantor::RichTag
