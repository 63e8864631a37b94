#pragma once

#include "engine/drawing/shapes/solid.h"

namespace Engine {

// How land rises from its border: how far inwards, to which height, and the colour from there on.
struct Slope {
    float In = 0, Up = 0;
    Color Paint;
};

// An island or a hill. Its border goes round clockwise, as seen from above, and gets round corners. Throws FormatError
// when it encloses nothing or does not rise.
std::vector<Ring> Rise(const std::vector<Vec2>& border, const std::vector<Slope>& slopes);

} // namespace Engine
