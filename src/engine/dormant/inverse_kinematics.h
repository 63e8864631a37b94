#pragma once

#include "engine/scene/scene_object.h"

namespace Engine {

// One joint of a chain. It turns about its own up axis.
class IKJoint : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Ref<IKJoint> Child() const { return _child; }
    void Rotate(float degrees) { Tm().Turn({0, 1, 0}, degrees); }

private:
    Ref<IKJoint> _child;
};

// Bends a chain of joints so that its end reaches for a target, a little more in every frame.
class IKManager : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void Update() override;
    float Distance() const;
    float Slope(IKJoint& joint) const;

    Ref<IKJoint> _start, _end;
    Ref<Transform> _target;
    float _targetOffset = 0;  // from the last joint, along its up axis, to what should touch the target
    float _threshold = 0.05f; // a distance that is near enough
    float _rate = 5;
    int _steps = 20; // each frame
};

} // namespace Engine
