/*
 * Adds a square grid of corners and two triangles per cell, as for a picture cut into parts that
 * stretch differently, and works out the rim by which its outer edge can be widened.
 */
#include "engine/canvas/graphics/graphic_mesh.h"

#include <glm/common.hpp>

namespace Engine {

void GraphicMesh::AddGrid(
    std::span<const Vec2> diagonal, std::span<const Vec2> map, std::array<std::uint8_t, 4> color, Vec2 pixel) {
    const auto first = static_cast<std::uint32_t>(Vertices.size()), lines = static_cast<std::uint32_t>(diagonal.size());
    if (pixel != Vec2()) {
        const Vec2 step = map[1] - map[0];
        Rim.Map = glm::sign(step) * pixel * 0.5f;
        // Half a pixel of the map, turned into units by the first cell: 10 units for 0.1 of the
        // map and a pixel of 0.01 give 0.5.
        Rim.Size = (diagonal[1] - diagonal[0]) * Rim.Map / step;
    }
    const auto outwards = [&](std::uint32_t line) { return line == 0 ? -1.f : line + 1 == lines ? 1.f : 0.f; };
    for (std::uint32_t row = 0; row < lines; ++row) {
        for (std::uint32_t column = 0; column < lines; ++column) {
            const Vec3 place(diagonal[column].x, diagonal[row].y, 0);
            const Vec3 normal(float(CornerPart::Picture), outwards(column), outwards(row));
            Vertices.push_back({place, normal, {map[column].x, map[row].y}, color});
            if (row + 1 == lines || column + 1 == lines) continue;
            // With 4 lines, row 1 and column 2 give 6 and 10.
            const std::uint32_t lower = first + row * lines + column, upper = lower + lines;
            Indices.insert(Indices.end(), {lower, upper, upper + 1, lower, upper + 1, lower + 1});
        }
    }
}

} // namespace Engine
