#pragma once

#include "base/namespace.h"

#include <glm/vec2.hpp>

#include <cstdint>
#include <vector>

namespace Engine {

// One byte for each point, row by row from the top.
struct Bytes {
    glm::ivec2 Size;
    std::vector<std::uint8_t> Points;

    explicit Bytes(glm::ivec2 size) : Size(size), Points(std::size_t(size.x) * size.y) {}
    std::uint8_t& At(int x, int y) { return Points[std::size_t(y) * Size.x + x]; }
    const std::uint8_t& At(int x, int y) const { return Points[std::size_t(y) * Size.x + x]; }
    std::uint8_t AtOrNone(int x, int y) const { return x < 0 || y < 0 || x >= Size.x || y >= Size.y ? 0 : At(x, y); }
};

// How far each point lies from the edge of a shape: 128 is on the edge, 255 `DistanceReach` points inside, 0 as far
// outside. Shapes that are kept like this stay sharp at every size, and can be drawn thinner, thicker or softer.
//
// `drawing` says of each point how much of it the shape covers. The result has `DistanceReach` more points on each
// side.
constexpr int DistanceReach = 6;
Bytes DistanceField(const Bytes& drawing);

} // namespace Engine
