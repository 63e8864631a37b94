#pragma once

#include "base/namespace.h"

#include <glm/ext/quaternion_float.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

namespace Vantor {

// Points, directions and sizes. They begin as zeros. Lengths and products are in <glm/geometric.hpp>.
using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;

// A rotation; it begins as none. Four zeros, which are no rotation at all, count as none too: glm::normalize makes them
// one.
using Quaternion = glm::quat;

// Euler angles are degrees about the three axes. The rotation turns about z first, then about x, then about y.
Quaternion FromEuler(Vec3 degrees);
Vec3 ToEuler(Quaternion rotation); // each from 0 up to 360

} // namespace Vantor
