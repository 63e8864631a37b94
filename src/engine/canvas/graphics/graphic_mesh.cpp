#include "engine/canvas/graphics/graphic_mesh.h"

namespace Engine {

void GraphicMesh::AddGrid(
    std::span<const Vec2> diagonal, std::span<const Vec2> map, std::array<std::uint8_t, 4> color) {
    const auto first = static_cast<std::uint32_t>(Vertices.size()), lines = static_cast<std::uint32_t>(diagonal.size());
    for (std::uint32_t row = 0; row < lines; ++row) {
        for (std::uint32_t column = 0; column < lines; ++column) {
            const Vec3 place(diagonal[column].x, diagonal[row].y, 0);
            Vertices.push_back({place, {}, {map[column].x, map[row].y}, color});
            if (row + 1 == lines || column + 1 == lines) continue;
            const std::uint32_t lower = first + row * lines + column, upper = lower + lines;
            Indices.insert(Indices.end(), {lower, upper, upper + 1, lower, upper + 1, lower + 1});
        }
    }
}

} // namespace Engine
