#pragma once

#include "base/math/color.h"

#include <string>
#include <string_view>

// The tags of rich texts.
namespace Vantor::RichTag {

std::string Bold(std::string_view text);
std::string Colored(const Color& color, std::string_view text);
std::string RelScale(float percent, std::string_view text);
std::string VOffset(float letterHeights, std::string_view text);

// A picture in the text, as high as its letters: Sprite("soft"). A big one is raised by `offset` letter heights.
std::string Sprite(std::string_view name);
std::string BigSprite(std::string_view name, int percentSize, float offset);

} // namespace Vantor::RichTag
