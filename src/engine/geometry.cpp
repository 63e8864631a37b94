/*
 * Finds how far along a ray it first meets a box, a sphere or a plane, leaving out what lies
 * behind its origin.
 */
#include "engine/geometry.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {

std::optional<float> Ray::Meet(const Box& box) const {
    // The stretch of the ray between the box's sides, narrowed axis by axis: sides at 2 and 4 make
    // it 2 to 4. Starting at 0 gives 0 from inside, and drops a box behind.
    float enter = 0, leave = std::numeric_limits<float>::infinity();
    for (int axis = 0; axis < 3; ++axis) {
        if (Direction[axis] == 0) {
            if (Origin[axis] < box.Min[axis] || Origin[axis] > box.Max[axis]) return {};
            continue;
        }
        const float a = (box.Min[axis] - Origin[axis]) / Direction[axis];
        const float b = (box.Max[axis] - Origin[axis]) / Direction[axis];
        enter = std::max(enter, std::min(a, b));
        leave = std::min(leave, std::max(a, b));
    }
    return enter <= leave ? std::optional(enter) : std::nullopt;
}

std::optional<float> Ray::MeetSphere(Vec3 center, float radius) const {
    const Vec3 way = center - Origin;
    const float nearest = glm::dot(way, Direction);
    // The squared distance from the centre to the ray's line, by Pythagoras. It holds only while
    // Direction has length 1.
    const float beside = glm::dot(way, way) - nearest * nearest;
    const float inside = radius * radius - beside;
    if (inside < 0) return {};
    const float half = std::sqrt(inside);
    if (nearest + half < 0) return {};
    return std::max(nearest - half, 0.0f);
}

std::optional<float> Ray::MeetPlane(Vec3 point, Vec3 normal) const {
    const float steepness = glm::dot(Direction, normal);
    if (std::abs(steepness) < 1e-6f) return {};
    // The normal's length cancels out here.
    const float distance = glm::dot(point - Origin, normal) / steepness;
    return distance >= 0 ? std::optional(distance) : std::nullopt;
}

} // namespace Engine
