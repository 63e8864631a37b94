#include "base/math/vector.h"

#include <glm/ext/quaternion_double.hpp>
#include <glm/ext/quaternion_geometric.hpp>
#include <glm/ext/quaternion_trigonometric.hpp>
#include <glm/trigonometric.hpp>

#include <cmath>

namespace Vantor {

namespace {

float ToDegrees(double radians) {
    const double degrees = glm::degrees(radians);
    const auto positive = static_cast<float>(degrees < 0 ? degrees + 360 : degrees);
    return positive < 360 ? positive : 0; // a hair below zero has become a full turn
}

} // namespace

Quaternion FromEuler(Vec3 degrees) {
    const Vec3 radians = glm::radians(degrees);
    return glm::angleAxis(radians.y, Vec3(0, 1, 0)) * glm::angleAxis(radians.x, Vec3(1, 0, 0)) *
           glm::angleAxis(radians.z, Vec3(0, 0, 1));
}

Vec3 ToEuler(Quaternion rotation) {
    const glm::dquat q = glm::normalize(glm::dquat(rotation));
    const double sinX = 2 * (q.w * q.x - q.y * q.z);
    const double sinY = 2 * (q.x * q.z + q.w * q.y),
                 cosY = 1 - 2 * (q.x * q.x + q.y * q.y); // both times the cosine of x
    const double cosX = std::hypot(sinY, cosY);
    const double x = std::atan2(sinX, cosX);
    // Looking straight up or down, the turns about y and z are one and the same: all of it is given to y.
    if (cosX < 1e-6)
        return {ToDegrees(x), ToDegrees(std::atan2(2 * (q.w * q.y - q.x * q.z), 1 - 2 * (q.y * q.y + q.z * q.z))), 0};
    return {ToDegrees(x), ToDegrees(std::atan2(sinY, cosY)),
        ToDegrees(std::atan2(2 * (q.x * q.y + q.w * q.z), 1 - 2 * (q.x * q.x + q.z * q.z)))};
}

} // namespace Vantor
