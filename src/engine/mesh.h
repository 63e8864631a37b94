#pragma once

#include "base/vector.h"
#include "engine/gl_object.h"

#include <array>
#include <cstdint>
#include <vector>

namespace Engine {

// A corner of a triangle, as content/shaders/common.glsl reads it.
struct Vertex {
    Vec3 Position;
    Vec3 Normal;
    Vec2 Uv;
    std::array<std::uint8_t, 4> Color = {255, 255, 255, 255};
};

// Triangles; each three indices name the corners of one. From its front they go round clockwise.
struct Triangles {
    std::vector<Vertex> Vertices;
    std::vector<std::uint32_t> Indices;
};

// Triangles in the graphics card's memory.
class Mesh {
public:
    explicit Mesh(const Triangles& triangles);

    void Draw() const; // with the shader in use

private:
    GlObject _layout, _vertices, _indices;
    int _count;
};

} // namespace Engine
