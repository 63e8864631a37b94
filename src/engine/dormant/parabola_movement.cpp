/*
 * Turns a tween that runs from 0 to 1 into places on an arc. The behaviour only picks the object
 * and the two ends from its fields and keeps the tween, so that it can be stopped.
 */
#include "engine/dormant/parabola_movement.h"

#include "core/dormant/more_math.h"

namespace Engine {

Tween DOParabola2DMove(
    Transform& target, Vec2 start, Vec2 end, float height, float duration, std::optional<float> middleScale) {
    target.SetPosition({start, 0});
    const auto show = [&target, start, end, height, middleScale, scale = target.LocalScale()](Vec4 t) {
        target.SetPosition({Parabola2D(start, end, height, t.x), 0});
        // With a middleScale of 1.5 and a Parabola1D of 1, the factor is 1 + 0.5 * 1 = 1.5.
        if (middleScale) target.SetLocalScale(scale * (1 + (*middleScale - 1) * Parabola1D(1, t.x)));
    };
    return Tweens::Value(target, [] { return Vec4(); }, show, Vec4(1), duration);
}

void ParabolaMovement2D::OnEnable() {
    if (_autoplay) Play();
}

void ParabolaMovement2D::Play() { Play(Vec2(_start->Position()), Vec2(_end->Position())); }

void ParabolaMovement2D::Play(Vec2 worldStart, Vec2 worldEnd) {
    // Otherwise two tweens would move the same object.
    Stop();
    Transform& moved = _movableObject ? *_movableObject : Tm();
    _tween = DOParabola2DMove(moved, worldStart, worldEnd, _height, _duration).Ease(_ease);
}

} // namespace Engine
