#pragma once

#include "base/math/vector.h"

#include <glm/ext/matrix_float4x4.hpp>

#include <vector>

namespace Vantor {
class TypeRegistry;
}

namespace Engine {

glm::mat4 Placed(Vec3 at, Vec3 turn);

// Makes a row or a ring of a thing that a file describes once, be it an object or a part of a body. Each further one is
// turned about the origin and moved on by this much.
struct Repeat {
    static void Describe(TypeRegistry& types);

    int Times = 2;
    Vec3 Step, Turn;
};

// Where all of them stand, seen from the first one. Each repeat copies all that those before it have made, so the steps
// of the first follow each other.
std::vector<glm::mat4> PlacesOf(const std::vector<Repeat>& repeats);

} // namespace Engine
