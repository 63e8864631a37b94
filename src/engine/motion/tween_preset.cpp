/*
 * Plays one tween on the object's own transform, with settings that a file provides. Play
 * remembers the vector before it starts, and that memory is also the sign that it has been played:
 * while it is there, Play only ends a pause. Rewind and Kill both clear it, and Rewind also writes
 * it back.
 */
#include "engine/motion/tween_preset.h"

#include "engine/scene/behaviour_type.h"

namespace Engine {

namespace {

// The vector of a transform that a preset changes.
struct Changed {
    Vec3 (Transform::*Get)() const;
    void (Transform::*Set)(Vec3);
};

// Must name the same vector that Start moves for that kind, or Rewind would write back the wrong
// one.
Changed ChangedBy(TweenPreset::Kind kind) {
    using enum TweenPreset::Kind;
    if (kind == Move || kind == PunchPosition) return {&Transform::LocalPosition, &Transform::SetLocalPosition};
    if (kind == Turn || kind == PunchTurn) return {&Transform::LocalAngles, &Transform::SetLocalAngles};
    return {&Transform::LocalScale, &Transform::SetLocalScale};
}

} // namespace

void TweenPreset::Describe(TypeRegistry& types) {
    BehaviourType<TweenPreset>(types, "Engine.TweenPreset")
        .Field("_kind", &TweenPreset::_kind)
        .Field("_from", &TweenPreset::_from)
        .Field("_to", &TweenPreset::_to)
        .Field("_isRelative", &TweenPreset::_isRelative)
        .Field("_seconds", &TweenPreset::_seconds)
        .Field("_delay", &TweenPreset::_delay)
        .Field("_ease", &TweenPreset::_ease)
        .Field("_loops", &TweenPreset::_loops)
        .Field("_loopKind", &TweenPreset::_loopKind)
        .Field("_playsAtOnce", &TweenPreset::_playsAtOnce);
}

void TweenPreset::OnEnable() {
    if (_playsAtOnce) Play();
}

void TweenPreset::OnDisable() {
    if (_playsAtOnce) Rewind();
}

void TweenPreset::Play() {
    if (_before) return _tween.SetPaused(false);
    _before = (Tm().*ChangedBy(_kind).Get)();
    _tween = Start().Delay(_delay).Loops(_loops, _loopKind);
}

Tween TweenPreset::Start() const {
    Tween tween;
    // Punches return early: a swing reads neither From nor Relative, and Ease would replace its
    // linear curve.
    switch (_kind) {
    case Kind::PunchPosition: return Tweens::PunchPosition(Tm(), _to, _seconds);
    case Kind::PunchTurn: return Tweens::PunchTurn(Tm(), _to, _seconds);
    case Kind::PunchScale: return Tweens::PunchScale(Tm(), _to, _seconds);
    case Kind::Move: tween = Tweens::MoveLocal(Tm(), _to, _seconds); break;
    case Kind::Turn: tween = Tweens::TurnLocal(Tm(), _to, _seconds); break;
    case Kind::Scale: tween = Tweens::Scale(Tm(), _to, _seconds); break;
    }
    if (_from) tween.From(*_from);
    if (_isRelative) tween.Relative();
    return tween.Ease(_ease);
}

void TweenPreset::Rewind() {
    // Kill clears _before, so it is copied first; the write comes last, when the tween no longer
    // moves the object.
    const std::optional<Vec3> before = _before;
    Kill();
    if (before) (Tm().*ChangedBy(_kind).Set)(*before);
}

void TweenPreset::Kill() {
    _tween.Kill();
    _before.reset();
}

} // namespace Engine
