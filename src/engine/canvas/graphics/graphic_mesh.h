#pragma once

#include "engine/drawing/shapes/mesh.h"

#include <memory>
#include <span>

namespace Engine {

class Texture;

// What a corner of a graphic shows. The shader "text" reads it from the first part of the corner's normal.
enum class CornerPart {
    Picture,
    Letter,
    Edge,  // of a letter
    Shade, // of a letter
    Plain, // nothing but its colour
};

// What a graphic consists of, in its rectangle's own space.
struct GraphicMesh : Triangles {
    std::shared_ptr<const Texture> Picture, Letters; // what its corners show

    // The half pixel around a sprite in which it fades out. What is tilted needs it, since edges of triangles are
    // jagged. The normals of a grid's corners say on which sides they have it.
    struct Border {
        Vec2 Size = {}, Map = {};
    } Rim;

    // Adds a grid: the points on its diagonal, from the lower left corner, and what of the picture lies there. With the
    // size of the picture's pixels it gets a rim.
    void AddGrid(
        std::span<const Vec2> diagonal, std::span<const Vec2> map, std::array<std::uint8_t, 4> color, Vec2 pixel = {});
};

} // namespace Engine
