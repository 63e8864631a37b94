#pragma once

#include "engine/scene/transform.h"

#include <glm/geometric.hpp>

#include <algorithm>

namespace Client {

// Of all that a crane's part can reach between these two stops, the point nearest to a place of the world.
inline Vec3 NearestBetween(const Engine::Transform& oneEnd, const Engine::Transform& otherEnd, Vec3 place) {
    const Vec3 start = oneEnd.Position(), way = otherEnd.Position() - start;
    const float squaredLength = glm::dot(way, way);
    return squaredLength > 0 ? start + way * std::clamp(glm::dot(place - start, way) / squaredLength, 0.f, 1.f) : start;
}

} // namespace Client
