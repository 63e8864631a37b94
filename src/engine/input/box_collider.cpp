/*
 * Tests a ray against a box that follows its object's transform, in the object's space, where the
 * box lies along the axes.
 */
#include "engine/input/box_collider.h"

#include "engine/scene/behaviour_type.h"

#include <glm/matrix.hpp>

namespace Engine {

void BoxCollider::Describe(TypeRegistry& types) {
    BehaviourType<BoxCollider>(types, "Engine.BoxCollider")
        .Field("_center", &BoxCollider::_center)
        .Field("_size", &BoxCollider::_size);
}

Box BoxCollider::Bounds() const { return Own().In(Tm().ToWorldMatrix()); }

std::optional<float> BoxCollider::Meet(const Ray& ray) const {
    const glm::mat4& toWorld = Tm().ToWorldMatrix();
    if (glm::determinant(toWorld) == 0) return {}; // scaled down to nothing
    const glm::mat4 toLocal = glm::inverse(toWorld);
    // The direction keeps its changed length, so distances still count along the world's ray: at
    // scale 2, 3 local units by steps of 0.5 give 6.
    const Ray own{Vec3(toLocal * Vec4(ray.Origin, 1)), Vec3(toLocal * Vec4(ray.Direction, 0))};
    return own.Meet(Own());
}

} // namespace Engine
