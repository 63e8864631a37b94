#pragma once

#include "base/math/vector.h"
#include "engine/drawing/shapes/geometry.h"
#include "engine/drawing/surfaces/gl_object.h"

#include <glm/mat4x3.hpp>

#include <array>
#include <cstdint>
#include <optional>
#include <span>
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

// Adds the triangles of a piece, which stands in that place.
void Append(Triangles& whole, const Triangles& piece, const glm::mat4& place = glm::mat4(1));

// A corner for where the line between two others is cut. It lies that share of the way on, and looks as that place
// does; the rest it has from the first.
Vertex Between(const Vertex& from, const Vertex& to, float share);

// One of the many places in which a mesh is drawn at once.
struct Instance {
    glm::mat4x3 World{1};     // from the mesh's own space
    Vec4 Part = {0, 0, 1, 1}; // of the picture: its upper left corner and its size, from 0 to 1
    std::array<std::uint8_t, 4> Tint = {255, 255, 255, 255};

    bool operator==(const Instance&) const = default;
};

// Triangles that are drawn again and again. They move into the graphics card's memory when that happens first.
class Mesh {
public:
    explicit Mesh(Triangles triangles);

    const Engine::Triangles& Triangles() const { return _triangles; }
    const Box& Bounds() const { return _bounds; }

    // For triangles that change from frame to frame. The bounds stay as they are.
    Engine::Triangles& Change();

    void Draw(std::span<const Instance> places) const; // with the shader in use

private:
    struct Buffers {
        GlObject Layout, Vertices, Indices, Places;
    };
    static Buffers Load(const Engine::Triangles& triangles);

    Engine::Triangles _triangles;
    Box _bounds;
    mutable std::optional<Buffers> _buffers;
    mutable bool _hasChanged = false; // since they were filled
};

} // namespace Engine
