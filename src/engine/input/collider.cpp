/*
 * Tells where a ray meets the box or sphere of an object, and what bounds these have in the world.
 * The box brings the ray into the object's space; the sphere is brought into the world instead.
 */
#include "engine/input/collider.h"

#include "engine/scene/behaviour_type.h"

#include <glm/common.hpp>
#include <glm/matrix.hpp>

#include <algorithm>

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
    // Not made length 1 again: the result is then a distance along the world's ray, whatever the
    // object's scale.
    const Ray own{Vec3(toLocal * Vec4(ray.Origin, 1)), Vec3(toLocal * Vec4(ray.Direction, 0))};
    return own.Meet(Own());
}

void SphereCollider::Describe(TypeRegistry& types) {
    BehaviourType<SphereCollider>(types, "Engine.SphereCollider")
        .Field("_center", &SphereCollider::_center)
        .Field("_radius", &SphereCollider::_radius);
}

float SphereCollider::Radius() const {
    // The columns are the object's axes as the world sees them. The longest one counts: scales of
    // 1, 2 and 3 turn a radius of 0.5 into 1.5.
    const glm::mat3 axes(Tm().ToWorldMatrix());
    return _radius * std::max({glm::length(axes[0]), glm::length(axes[1]), glm::length(axes[2])});
}

Box SphereCollider::Bounds() const {
    const Vec3 center = Tm().ToWorld(_center);
    return {center - Radius(), center + Radius()};
}

std::optional<float> SphereCollider::Meet(const Ray& ray) const {
    return ray.MeetSphere(Tm().ToWorld(_center), Radius());
}

} // namespace Engine
