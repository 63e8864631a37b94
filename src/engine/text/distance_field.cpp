#include "engine/text/distance_field.h"

#include "base/math/vector.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

constexpr int Reach = DistanceReach;

// How far a straight edge is from the middle of a point that it cuts, in the direction `outwards`, when `covered` of
// the point lies inside.
float EdgeFromMiddle(Vec2 outwards, float covered) {
    const float steep = std::max(std::abs(outwards.x), std::abs(outwards.y));
    const float flat = std::min(std::abs(outwards.x), std::abs(outwards.y));
    const float corner = 0.5f * flat / steep; // so much is covered when the edge reaches the next corner
    const float least = std::min(covered, 1 - covered);
    const float distance =
        least < corner ? 0.5f * (steep + flat) - std::sqrt(2 * steep * flat * least) : (0.5f - least) * steep;
    return covered < 0.5f ? -distance : distance;
}

// Whether the shape ends in or right beside a point that it covers.
bool IsOnEdge(const Bytes& drawing, int x, int y) {
    const int covered = drawing.At(x, y);
    if (covered < 255) return covered > 0;
    return !drawing.AtOrNone(x - 1, y) || !drawing.AtOrNone(x + 1, y) || !drawing.AtOrNone(x, y - 1) ||
           !drawing.AtOrNone(x, y + 1);
}

// Where the shape ends there: to where it covers less and less. Of length 1, or 0 in the middle of a dot.
Vec2 Outwards(const Bytes& drawing, int x, int y) {
    const auto at = [&](int right, int down) { return static_cast<float>(drawing.AtOrNone(x + right, y + down)); };
    const float falling = at(-1, -1) - at(1, 1), rising = at(-1, 1) - at(1, -1); // along the diagonals
    constexpr float straight = 1.4142f;
    const Vec2 slope(
        straight * (at(-1, 0) - at(1, 0)) + falling + rising, straight * (at(0, -1) - at(0, 1)) + falling - rising);
    return slope == Vec2() ? slope : glm::normalize(slope);
}

// Squares of the distances to the nearest of all short pieces of edge.
class Distances {
public:
    explicit Distances(glm::ivec2 size) : _width(size.x), _squares(std::size_t(size.x) * size.y, Reach * Reach) {}

    // A piece through the point (x, y), as long as that is wide.
    void AddEdge(int x, int y, Vec2 outwards, float fromMiddle) {
        for (int row = -Reach; row < Reach; ++row) {
            float* squares = &_squares[std::size_t(y + row) * _width + (x - Reach)];
            for (int column = 0; column < 2 * Reach; ++column) {
                const float right = static_cast<float>(column - Reach), down = static_cast<float>(row);
                const float across = right * outwards.x + down * outwards.y - fromMiddle;
                const float along = std::max(std::abs(right * outwards.y - down * outwards.x) - 0.5f, 0.f);
                squares[column] = std::min(squares[column], across * across + along * along);
            }
        }
    }

    float At(int x, int y) const { return std::sqrt(_squares[std::size_t(y) * _width + x]); }

private:
    int _width;
    std::vector<float> _squares;
};

} // namespace

Bytes DistanceField(const Bytes& drawing) {
    Bytes field(drawing.Size + 2 * Reach);
    Distances distances(field.Size);
    for (int y = 0; y < drawing.Size.y; ++y) {
        for (int x = 0; x < drawing.Size.x; ++x) {
            if (!IsOnEdge(drawing, x, y)) continue;
            const Vec2 outwards = Outwards(drawing, x, y);
            if (outwards == Vec2()) continue;
            distances.AddEdge(x + Reach, y + Reach, outwards, EdgeFromMiddle(outwards, drawing.At(x, y) / 255.f));
        }
    }
    for (int y = 0; y < field.Size.y; ++y) {
        for (int x = 0; x < field.Size.x; ++x) {
            const bool isInside = drawing.AtOrNone(x - Reach, y - Reach) > 127;
            const float distance = distances.At(x, y) / Reach;
            field.At(x, y) =
                static_cast<std::uint8_t>(std::lround(127.5f + 127.5f * (isInside ? distance : -distance)));
        }
    }
    return field;
}

} // namespace Engine
