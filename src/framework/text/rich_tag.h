#pragma once

#include "base/math/color.h"

#include <string>
#include <string_view>

// The tags of rich texts.
namespace Vantor::RichTag {

std::string Bold(std::string_view text);
std::string Colored(const Color& color, std::string_view text);
std::string RelScale(float percent, std::string_view text);

// A picture in the text, as high as its letters: Sprite("soft"). A big one is raised by `offset` letter heights, and
// the text may go on at a distance from the start of the line, in percents of the line.
std::string Sprite(std::string_view name);
std::string BigSprite(std::string_view name, int percentSize, float offset);
std::string BigSpriteIndent(std::string_view name, int percentSize, float offset, float indentPercent);

} // namespace Vantor::RichTag
