#include "engine/distance_field.h"

#include "base/vector.h"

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
            const int covered = drawing.At(x, y);
            if (covered == 0) continue;
            const auto at = [&](int right, int down) { return drawing.AtOrNone(x + right, y + down); };
            if (covered == 255 && at(-1, 0) && at(1, 0) && at(0, -1) && at(0, 1)) continue;
            const int slope = at(-1, -1) - at(1, 1), otherSlope = at(-1, 1) - at(1, -1);
            const Vec2 outwards(1.4142f * (at(-1, 0) - at(1, 0)) + slope + otherSlope,
                1.4142f * (at(0, -1) - at(0, 1)) + slope - otherSlope);
            if (outwards == Vec2()) continue;
            const Vec2 direction = glm::normalize(outwards);
            distances.AddEdge(x + Reach, y + Reach, direction, EdgeFromMiddle(direction, covered / 255.f));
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
