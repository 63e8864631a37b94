#pragma once

#include "engine/motion/tween.h"
#include "engine/scene/scene_object.h"

namespace Client {

// Draws the eye to a widget for as long as it is shown: it swells, shrinks back, and rests.
class ScaleAnimationSequence : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void Pause(); // until it is enabled anew

private:
    void OnEnable() override;
    void OnDisable() override { Pause(); }

    Engine::Ref<Engine::Transform> _transform;
    Vec3 _initial{1}, _target{1};
    float _toTarget = 1, _toInitial = 1; // seconds
    float _duration = 0;                 // of the rest
    Engine::Ease _toTargetEase = Engine::Ease::Linear, _toInitialEase = Engine::Ease::Linear;
    Engine::Loop _loopType = Engine::Loop::Restart;

    Engine::Tween _sequence;
};

} // namespace Client
