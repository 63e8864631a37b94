#include "engine/drawing/shapes/land.h"

#include "base/error.h"

#include <glm/geometric.hpp>

namespace Engine {

namespace {

// Rounds the corners of a border. It still runs through each of them.
std::vector<Vec2> Smooth(const std::vector<Vec2>& corners) {
    constexpr int steps = 8;
    std::vector<Vec2> smooth;
    const std::size_t count = corners.size();
    for (std::size_t i = 0; i < count; ++i) {
        const Vec2 before = corners[(i + count - 1) % count], from = corners[i], to = corners[(i + 1) % count],
                   after = corners[(i + 2) % count];
        const Vec2 leaving = (to - before) / 2.f, arriving = (after - from) / 2.f;
        for (int step = 0; step < steps; ++step) {
            const float t = static_cast<float>(step) / steps, rest = 1 - t;
            smooth.push_back(rest * rest * (1 + 2 * t) * from + t * t * (3 - 2 * t) * to +
                             t * rest * (rest * leaving - t * arriving));
        }
    }
    return smooth;
}

// Moves a border inwards. Around a narrow corner its points would pass each other; there they meet.
std::vector<Vec2> MoveIn(const std::vector<Vec2>& border, float by) {
    const std::size_t count = border.size();
    std::vector<Vec2> inner;
    for (std::size_t i = 0; i < count; ++i) {
        const Vec2 along = glm::normalize(border[(i + 1) % count] - border[(i + count - 1) % count]);
        inner.push_back(border[i] + by * Vec2(along.y, -along.x));
    }
    for (std::size_t pass = 0; pass < count; ++pass) {
        for (std::size_t i = 0; i < count; ++i) {
            const std::size_t next = (i + 1) % count;
            if (glm::dot(inner[next] - inner[i], border[next] - border[i]) < 0)
                inner[i] = inner[next] = (inner[i] + inner[next]) / 2.f;
        }
    }
    return inner;
}

} // namespace

std::vector<Ring> Rise(const std::vector<Vec2>& border, const std::vector<Slope>& slopes) {
    if (border.size() < 3 || slopes.empty()) throw FormatError("land has three points or more, and slopes");
    const std::vector<Vec2> smooth = Smooth(border);
    std::vector<Ring> rings;
    for (const Slope& slope : slopes) {
        Ring& ring = rings.emplace_back(std::vector<Vec3>(), slope.Paint);
        for (const Vec2& point : MoveIn(smooth, slope.In)) ring.Points.emplace_back(point.x, slope.Up, point.y);
    }
    return rings;
}

} // namespace Engine
