/*
 * Turns corner points or the points of a way into a closed border, and lifts copies of a border
 * into the rings from which a solid is built. Curves become short straight pieces first, either a
 * spline through all corners or a bend in place of each one. Rise then takes such a border, moves
 * it inwards for each slope and gives the result its height. Nothing is kept between calls, and
 * too few points or sizes that are not above 0 end in a FormatError.
 */
#include "engine/drawing/shapes/land.h"

#include "base/error.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Engine {

namespace {

// Into how many straight pieces a curve is cut. Those of a hull stray from it no farther than those of a coast.
int StepsFor(float length, int most) { return std::clamp(static_cast<int>(std::ceil(4 * std::sqrt(length))), 2, most); }

// Rounds the corners of a border. It still runs through each of them.
std::vector<Vec2> Smooth(const std::vector<Vec2>& corners) {
    // Each side becomes a cubic curve. Its direction at a corner is half the way from the corner
    // before to the one after, and both sides that meet there use the same, so they join without a
    // kink.
    std::vector<Vec2> smooth;
    const std::size_t count = corners.size();
    for (std::size_t i = 0; i < count; ++i) {
        const Vec2 before = corners[(i + count - 1) % count], from = corners[i], to = corners[(i + 1) % count],
                   after = corners[(i + 2) % count];
        const Vec2 leaving = (to - before) / 2.f, arriving = (after - from) / 2.f;
        const int steps = StepsFor(glm::distance(from, to), 8);
        // Stops short of t = 1, since that point is the first of the next side and would come
        // twice.
        for (int step = 0; step < steps; ++step) {
            const float t = static_cast<float>(step) / steps, rest = 1 - t;
            smooth.push_back(rest * rest * (1 + 2 * t) * from + t * t * (3 - 2 * t) * to +
                             t * rest * (rest * leaving - t * arriving));
        }
    }
    return smooth;
}

// Adds a bend in place of a corner. It begins `reach` before that, or half way from the point before.
void AddBend(std::vector<Vec2>& line, Vec2 before, Vec2 corner, Vec2 after, float reach) {
    // The distances to both neighbours are divisors below, so neither may be 0.
    if (before == corner || corner == after) throw FormatError("a point follows itself");
    const auto towards = [&](Vec2 other) {
        // At most 0.49 of a side goes to one bend, so that the bends at its two ends cannot run
        // into each other. With a reach of 1, a side of length 10 is left at 0.1 of its way and
        // one of length 1.5 at 0.49.
        return glm::mix(corner, other, std::min(reach / glm::distance(corner, other), 0.49f));
    };
    const Vec2 from = towards(before), to = towards(after);
    const int steps = StepsFor(glm::distance(from, to), 6);
    for (int step = 0; step <= steps; ++step) {
        const float t = static_cast<float>(step) / steps;
        line.push_back(glm::mix(glm::mix(from, corner, t), glm::mix(corner, to, t), t));
    }
}

// Moves a border inwards. Around a narrow corner its points would pass each other; there they meet.
std::vector<Vec2> MoveIn(const std::vector<Vec2>& border, float by) {
    const std::size_t count = border.size();
    std::vector<Vec2> inner;
    for (std::size_t i = 0; i < count; ++i) {
        // The inside of a clockwise border lies to the right of its direction: heading for (0, 1),
        // a point moves towards (1, 0).
        const Vec2 along = glm::normalize(border[(i + 1) % count] - border[(i + count - 1) % count]);
        inner.push_back(border[i] + by * Vec2(along.y, -along.x));
    }
    // Joining two points can put them past their neighbours, hence the many rounds. No point is
    // dropped, because a solid joins its rings point by point.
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

std::vector<Vec2> BorderOfLand(const std::vector<Vec2>& corners, std::optional<float> round) {
    const std::size_t count = corners.size();
    if (count < 3) throw FormatError("land needs three points or more, and slopes");
    if (!round) return Smooth(corners);
    if (*round <= 0) throw FormatError("round must be above 0");
    std::vector<Vec2> border;
    for (std::size_t i = 0; i < count; ++i)
        AddBend(border, corners[(i + count - 1) % count], corners[i], corners[(i + 1) % count], *round);
    return border;
}

std::vector<Vec2> BorderOfWay(const std::vector<Vec2>& points, float width, float round) {
    // AddBend compares neighbours only around a bend, so a way of two points needs its own check
    // here.
    if (points.size() < 2 || points[0] == points[1] || width <= 0 || round <= 0)
        throw FormatError("a way needs two points or more, and a width and round above 0");
    std::vector<Vec2> line{points.front()};
    for (std::size_t i = 1; i + 1 < points.size(); ++i) AddBend(line, points[i - 1], points[i], points[i + 1], round);
    line.push_back(points.back());

    // Along the left side and round the end, and then the same on the way back.
    constexpr int endSteps = 6;
    std::vector<Vec2> border;
    for (int side = 0; side < 2; ++side) {
        Vec2 ahead, left;
        for (std::size_t i = 0; i < line.size(); ++i) {
            // At either end of the line one of these two is zero, and the other alone gives the
            // direction.
            const Vec2 arriving = i > 0 ? glm::normalize(line[i] - line[i - 1]) : Vec2();
            const Vec2 leaving = i + 1 < line.size() ? glm::normalize(line[i + 1] - line[i]) : Vec2();
            ahead = glm::normalize(arriving + leaving) * width / 2.f;
            left = {-ahead.y, ahead.x};
            border.push_back(line[i] + left);
        }
        // Goes from the left over the front in steps of 30 degrees. Both ends of the half circle
        // are left out, as the sides supply them: a way of two points gets 2 * (2 + 5) = 14
        // points.
        for (int step = 1; step < endSteps; ++step) {
            const float angle = std::numbers::pi_v<float> * static_cast<float>(step) / endSteps;
            border.push_back(line.back() + left * std::cos(angle) + ahead * std::sin(angle));
        }
        std::ranges::reverse(line);
    }
    return border;
}

std::vector<Ring> Rise(const std::vector<Vec2>& border, const std::vector<Slope>& slopes) {
    if (slopes.empty()) throw FormatError("land needs three points or more, and slopes");
    std::vector<Ring> rings;
    // Each ring is moved in from the border itself, so `In` does not add up from slope to slope. A
    // border's y becomes z, since y is the height here.
    for (const Slope& slope : slopes) {
        Ring& ring = rings.emplace_back(std::vector<Vec3>(), slope.Paint);
        for (const Vec2& point : MoveIn(border, slope.In)) ring.Points.emplace_back(point.x, slope.Up, point.y);
    }
    return rings;
}

} // namespace Engine
