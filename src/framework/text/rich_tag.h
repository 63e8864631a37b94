#pragma once

#include "base/math/color.h"

#include <string>
#include <string_view>

// The tags of rich texts.
namespace Vantor::RichTag {

std::string Bold(std::string_view text);
std::string Colored(const Color& color, std::string_view text);
std::string RelScale(float percent, std::string_view text);
std::string FontSize(float size, std::string_view text);
std::string VOffset(float letterHeights, std::string_view text);
std::string Style(std::string_view name); // for all that follows

// Numbers that stand out in green, and the arrow between an old value and a new one.
std::string Number(std::string_view number);
std::string BigNumber(std::string_view number);
std::string GrayArrow();

// A picture in the text, as high as its letters: Sprite("soft"). A big one is raised by `offset` letter heights, and
// the text may go on at a distance from the start of the line, in percents of the line.
std::string Sprite(std::string_view name);
std::string SpriteIndent(std::string_view name, float indentPercent);
std::string BigSprite(std::string_view name, int percentSize, float offset);
std::string BigSpriteIndent(std::string_view name, int percentSize, float offset, float indentPercent);

} // namespace Vantor::RichTag
