/*
 * Computes the matrices of repeated things by combining rows, and describes Repeat so that files
 * can fill it.
 */
#include "engine/scene/repeat.h"

#include "base/error.h"
#include "core/types/types.h"

#include <glm/ext/matrix_transform.hpp>
#include <glm/gtc/quaternion.hpp>

namespace Engine {

// Turns first, then moves, so the turn does not affect the offset.
glm::mat4 Placed(Vec3 at, Vec3 turn) { return glm::translate(glm::mat4(1), at) * glm::mat4_cast(FromEuler(turn)); }

void Repeat::Describe(TypeRegistry& types) {
    types.Describe<Repeat>("Engine.Repeat")
        .Member("times", &Repeat::Times)
        .Member("step", &Repeat::Step)
        .Member("turn", &Repeat::Turn);
}

std::vector<glm::mat4> PlacesOf(const std::vector<Repeat>& repeats) {
    std::vector<glm::mat4> places{glm::mat4(1)};
    for (const Repeat& repeat : repeats) {
        if (repeat.Times < 1 || repeat.Times > 100) throw FormatError("a thing can be repeated 1 to 100 times");
        // A snapshot, as places grows below. Counts multiply: repeats of 3 and 2 give 1, then 3,
        // then 6 places. The loop starts at 1 because the first of each row is already there.
        const std::vector<glm::mat4> row = places;
        for (int i = 1; i < repeat.Times; ++i) {
            const auto steps = static_cast<float>(i);
            const glm::mat4 next = Placed(steps * repeat.Step, steps * repeat.Turn);
            for (const glm::mat4& place : row) places.push_back(next * place);
        }
    }
    return places;
}

} // namespace Engine
