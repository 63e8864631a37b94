/*
 * Boxes along the axes, and rays that are tested against them or against a plane. Both tests
 * return how far along the ray the meeting lies, in lengths of Direction, and nothing where it
 * would lie behind the origin.
 */
#include "engine/drawing/shapes/geometry.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {

void Box::Add(Vec3 point) {
    Min = glm::min(Min, point);
    Max = glm::max(Max, point);
}

void Box::Add(const Box& other) {
    Min = glm::min(Min, other.Min);
    Max = glm::max(Max, other.Max);
}

Box Box::In(const glm::mat4& place) const {
    if (IsEmpty()) return *this;
    const Vec3 size = Size(), center(place * Vec4(Center(), 1));
    // A turned box needs a larger one around it: a cube 2 wide, turned 45 degrees about y, reaches
    // 0.5 * (1.41 + 1.41) = 1.41 along x.
    const Vec3 half = 0.5f * (glm::abs(Vec3(place[0]) * size.x) + glm::abs(Vec3(place[1]) * size.y) +
                                 glm::abs(Vec3(place[2]) * size.z));
    return {center - half, center + half};
}

std::optional<float> Ray::Meet(const Box& box) const {
    // Starting at 0 makes the result 0 for an origin inside the box.
    float enter = 0, leave = std::numeric_limits<float>::infinity();
    for (int axis = 0; axis < 3; ++axis) {
        // Dividing by 0 would give NaN for an origin level with a face.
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

std::optional<float> Ray::MeetPlane(Vec3 point, Vec3 normal) const {
    const float steepness = glm::dot(Direction, normal);
    if (std::abs(steepness) < 1e-6f) return {};
    const float distance = glm::dot(point - Origin, normal) / steepness;
    return distance >= 0 ? std::optional(distance) : std::nullopt;
}

} // namespace Engine
