#pragma once

#include "base/math/color.h"
#include "engine/drawing/shapes/mesh.h"

#include <vector>

namespace Engine {

// Points at about one height of a solid, clockwise as seen from above.
struct Ring {
    std::vector<Vec3> Points;
    Color Above; // of the faces between this ring and the next one, or on the last
};

// Adds a solid of flat faces to a body: walls between its rings, the lowest ring first, and a lid on both ends. All
// rings have equally many points; those that meet become one, so that a tip is a ring too.
//
// Edges at which the surface turns by more than `sharp` degrees are cut by `bevel`, or by less where a face is narrow;
// the others are softened by light alone. Without a bevel all stay hard.
void AddSolid(Triangles& body, const std::vector<Ring>& rings, float bevel, float sharp);

} // namespace Engine
