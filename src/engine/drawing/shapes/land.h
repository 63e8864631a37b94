#pragma once

#include "engine/drawing/shapes/solid.h"

#include <optional>

namespace Engine {

// How land rises from its border: how far inwards, to which height, and the colour from there on.
struct Slope {
    float In = 0, Up = 0;
    Color Paint;
};

// Borders go round clockwise as seen from above. That of land swings through its corners; with `round` its sides are
// straight and bend from that far before each corner. A way bends like that too, and has round ends.
std::vector<Vec2> BorderOfLand(const std::vector<Vec2>& corners, std::optional<float> round);
std::vector<Vec2> BorderOfWay(const std::vector<Vec2>& points, float width, float round);

// The rings of land that rises from a border.
std::vector<Ring> Rise(const std::vector<Vec2>& border, const std::vector<Slope>& slopes);

} // namespace Engine
