#pragma once

#include "engine/drawing/shapes/mesh.h"

#include <vector>

namespace Engine {

// The common part of some rectangles that lie flat: what is left of others when they are cut at it. Without rectangles
// it has no end.
class Outline {
public:
    void Add(const std::array<Vec3, 4>& corners); // in their order around the rectangle

    enum class Part { None, Some, All };
    Part Holds(const Box& box) const;

    Triangles Cut(const Triangles& triangles) const;

private:
    std::vector<Vec3> _edges; // the direction to the inside, and how far the edge lies from the origin in it
};

} // namespace Engine
