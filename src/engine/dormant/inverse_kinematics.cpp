/*
 * Goes down the slope of the distance between the chain's end and the target: a small trial turn
 * of each joint shows which way brings the end nearer.
 */
#include "engine/dormant/inverse_kinematics.h"

#include <glm/geometric.hpp>

namespace Engine {

float IKManager::Distance() const {
    const Transform& end = _end->Tm();
    return glm::distance(end.Position() + end.Up() * _targetOffset, _target->Position());
}

// How fast the distance grows with the joint's angle.
float IKManager::Slope(IKJoint& joint) const {
    constexpr float probe = 0.01f;
    const float before = Distance();
    joint.Rotate(probe);
    const float after = Distance();
    joint.Rotate(-probe);
    return (after - before) / probe;
}

void IKManager::Update() {
    for (int step = 0; step < _steps && Distance() > _threshold; ++step) {
        // Each slope is measured after the joints before it have turned, so they do not all
        // correct the same error.
        for (Ref<IKJoint> joint = _start; joint; joint = joint->Child()) joint->Rotate(-Slope(*joint) * _rate);
    }
}

} // namespace Engine
