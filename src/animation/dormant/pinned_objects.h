#pragma once

#include "base/namespace.h"
#include "engine/motion/spline.h"
#include "engine/scene/scene_object.h"

// Behaviours that put their object right in every frame.

namespace Client {

// Keeps its angles in the world, however its parents turn.
class ConstantRotation : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void Update() override { Tm().SetAngles(_rot); }

    Vec3 _rot;
};

// Turns towards another object, about the vertical axis only.
class LookAtAroundY : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void Update() override {
        Tm().LookAt(_lookAt->Position());
        Tm().SetAngles(_offset + Vec3(0, Tm().Angles().y, 0));
    }

    Engine::Ref<Engine::Transform> _lookAt;
    Vec3 _offset; // degrees
};

// Stands on a spline, wherever it is told to.
class SlpineTimelineAgent : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    float NormalizedT = 0;

private:
    void Update() override {
        Tm().SetPosition(_spline->PointAt(_highQuality ? _spline->EvenT(NormalizedT) : NormalizedT));
    }

    Engine::Ref<Engine::Spline> _spline;
    bool _highQuality = false; // the number is a share of the spline's length
};

} // namespace Client
