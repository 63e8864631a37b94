#pragma once

#include "engine/motion/tween.h"
#include "engine/scene/scene_object.h"

#include <optional>

namespace Engine {

// Throws something from one point to another, in the plane where z is 0. `height` is how far the middle of its arc lies
// above the straight way. With a `middleScale` it grows up to there, to so many times its size, and shrinks again.
Tween DOParabola2DMove(
    Transform& target, Vec2 start, Vec2 end, float height, float duration, std::optional<float> middleScale = {});

// Does so whenever it is enabled.
class ParabolaMovement2D : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void Play();
    void Play(Vec2 worldStart, Vec2 worldEnd);
    void Stop() { _tween.Kill(); }

private:
    void OnEnable() override;
    void OnDisable() override { Stop(); }

    Ref<Transform> _start, _end;
    float _height = 50;
    Ref<Transform> _movableObject; // its own object when there is none
    float _duration = 10;
    bool _autoplay = true;
    Ease _ease = Ease::Linear;

    Tween _tween;
};

} // namespace Engine
