// The tweens that `Tweens` makes: of values, turns and swings, in the world and on a canvas.
#include "base/math/color_extensions.h"
#include "base/math/random.h"
#include "engine/canvas/graphics/image.h"
#include "engine/motion/tween_state.h"
#include "engine/scene/scene_object.h"

#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <cmath>
#include <numbers>

namespace Engine {

namespace {

// A value of up to four numbers on the straight way, or the shortest one for angles.
struct ValueTween : TweenState {
    // May run twice: Once calls it early to learn the length of a tween by speed, and the end of
    // the delay calls it again. So it must change nothing but its own fields.
    void Begin() override {
        _before = Get();
        _from = Start.value_or(_before);
        _way = IsRelative ? To : To - _from;
        // An axis that stays put adds nothing, so Way measures only what moves. Angles wrap to
        // between -180 and 180: from 350 to 10 is -340, which becomes 20. Relative ones are left
        // alone, so a turn by 720 makes two rounds.
        for (int i = 0; i < 3; ++i) {
            if (!Changes(i)) _way[i] = 0;
            if (AreAngles && !IsRelative) _way[i] = std::remainder(_way[i], 360.0f);
        }
    }
    void Show(float share, int loop) override {
        // An incremental loop adds one whole way for each loop before it: from 0 by 2, halfway
        // through loop 1, gives 0 + 2 * 1.5 = 3.
        const float loops = LoopKind == Loop::Incremental ? static_cast<float>(loop) : 0;
        const Vec4 value = _from + _way * (share + loops);
        // With only some axes chosen, the others are read afresh, so that whatever else moves them
        // meanwhile is not overwritten.
        Vec4 shown = Changed == Axes::All ? value : Get();
        for (int i = 0; i < 3; ++i) {
            if (Changes(i)) shown[i] = value[i];
        }
        Set(shown);
    }
    // Goes back to what Get gave, not to a start set with From.
    void Restore() override { Set(_before); }
    float Way() override { return glm::length(_way); }

    std::function<Vec4()> Get;
    std::function<void(Vec4)> Set;
    Vec4 To;
    Axes Changed = Axes::All;
    bool AreAngles = false;

private:
    // Each axis is one bit: XZ is 5, so bits 0 and 2 are set and y stays out.
    bool Changes(int axis) const { return static_cast<int>(Changed) >> axis & 1; }

    Vec4 _before, _from, _way;
};

// Turns to face a point along the shortest arc. Begin fixes the final rotation, so a target that
// is moved afterwards does not change it. From and Relative have no effect here.
struct LookTween : TweenState {
    void Begin() override {
        _from = Target->Rotation();
        Vec3 point = Point;
        if (OnlyHeading) point.y = Target->Position().y;
        // Lets LookAt work out the final rotation by turning the target itself, then puts it back
        // at once.
        Target->LookAt(point);
        _to = Target->Rotation();
        Target->SetRotation(_from);
    }
    void Show(float share, int) override { Target->SetRotation(glm::slerp(_from, _to, share)); }
    void Restore() override { Target->SetRotation(_from); }
    // The angle between the two rotations. A quaternion and its negative are the same rotation,
    // hence abs; min keeps a rounding error above 1 from making acos return NaN.
    float Way() override { return glm::degrees(2 * std::acos(std::min(1.0f, std::abs(glm::dot(_from, _to))))); }

    Ref<Transform> Target;
    Vec3 Point;
    bool OnlyHeading = false;

private:
    Quaternion _from, _to;
};

// Swings about where it stands, and comes to rest exactly there: also when it is stopped.
struct SwingTween : TweenState {
    void Begin() override { _rest = Get(); }
    void Show(float share, int) override { Set(share >= 1 ? _rest : _rest + Offset(share)); }
    void Restore() override { Set(_rest); }
    void Stopped() override {
        // Before Begin there is no rest to go back to, and without its owner nothing to write to.
        if (HasBegun && HasAllOwners()) Restore();
    }

    std::function<Vec3()> Get;
    std::function<void(Vec3)> Set;
    std::function<Vec3(float share)> Offset;

private:
    Vec3 _rest;
};

// The tween ends when its owner goes, and KillTarget finds it by that owner. The functions that
// hold plain references to a target rely on this.
template <class State> std::shared_ptr<State> New(const Identity& owner, float seconds) {
    const auto state = std::make_shared<State>();
    state->Owners.emplace_back(owner);
    state->Seconds = seconds;
    return state;
}

} // namespace

// Has no owner, so neither the end of an object nor KillTarget stops it; whatever `set` refers to
// must live as long as the tween runs.
Tween Tweens::Value(float from, float to, float seconds, std::function<void(float)> set) {
    const auto state = std::make_shared<ValueTween>();
    state->Seconds = seconds;
    state->Get = [from] { return Vec4(from, 0, 0, 0); };
    state->Set = [set = std::move(set)](Vec4 value) { set(value.x); };
    state->To = Vec4(to, 0, 0, 0);
    return Start(state);
}

Tween Tweens::Value(
    const Identity& owner, std::function<Vec4()> get, std::function<void(Vec4)> set, Vec4 to, float seconds) {
    const auto state = New<ValueTween>(owner, seconds);
    state->Get = std::move(get);
    state->Set = std::move(set);
    state->To = to;
    return Start(state);
}

// A plain TweenState shows nothing and only lets the time pass. The call sits where OnEnd puts its
// own, so setting OnEnd on the result replaces it, and a kill drops it.
Tween Tweens::Call(float afterSeconds, std::function<void()> call) {
    const auto state = std::make_shared<TweenState>();
    state->Seconds = afterSeconds;
    state->Ended = std::move(call);
    return Start(state);
}

// A tween of one vector of a transform.
template <class Read, class Write>
static std::shared_ptr<ValueTween> VectorTween(
    Transform& target, Vec3 to, float seconds, Axes axes, Read read, Write write) {
    const auto state = New<ValueTween>(target, seconds);
    state->Get = [&target, read] { return Vec4((target.*read)(), 0); };
    state->Set = [&target, write](Vec4 value) { (target.*write)(Vec3(value)); };
    state->To = Vec4(to, 0);
    state->Changed = axes;
    return state;
}

Tween Tweens::Move(Transform& target, Vec3 to, float seconds, Axes axes) {
    return Start(VectorTween(target, to, seconds, axes, &Transform::Position, &Transform::SetPosition));
}

Tween Tweens::MoveLocal(Transform& target, Vec3 to, float seconds, Axes axes) {
    return Start(VectorTween(target, to, seconds, axes, &Transform::LocalPosition, &Transform::SetLocalPosition));
}

Tween Tweens::Scale(Transform& target, Vec3 to, float seconds, Axes axes) {
    return Start(VectorTween(target, to, seconds, axes, &Transform::LocalScale, &Transform::SetLocalScale));
}

Tween Tweens::TurnLocal(Transform& target, Vec3 degrees, float seconds, Axes axes) {
    const auto state = VectorTween(target, degrees, seconds, axes, &Transform::LocalAngles, &Transform::SetLocalAngles);
    state->AreAngles = true;
    return Start(state);
}

Tween Tweens::Turn(Transform& target, Vec3 degrees, float seconds) {
    // With all axes, Show never reads the angles back: each frame is worked out from those that
    // Begin read.
    const auto state = VectorTween(target, degrees, seconds, Axes::All, &Transform::Angles, &Transform::SetAngles);
    state->AreAngles = true;
    return Start(state);
}

Tween Tweens::LookAt(Transform& target, Vec3 point, float seconds, bool onlyHeading) {
    const auto state = New<LookTween>(target, seconds);
    state->Target = target;
    state->Point = point;
    state->OnlyHeading = onlyHeading;
    return Start(state);
}

template <class Read, class Write>
static std::shared_ptr<SwingTween> NewSwing(
    Transform& target, float seconds, Read read, Write write, std::function<Vec3(float)> offset) {
    const auto state = New<SwingTween>(target, seconds);
    // The offset already dies down by itself, so time runs evenly here.
    state->Curve = Ease::Linear;
    state->Get = [&target, read] { return (target.*read)(); };
    state->Set = [&target, write](Vec3 value) { (target.*write)(value); };
    state->Offset = std::move(offset);
    return state;
}

// A sine of `vibrato` half waves under a falling line. With 10 half waves and elasticity 0.5,
// share 0.05 gives 0.95 * 1 = 0.95 of `by`, and share 0.15 gives 0.85 * -1 * 0.5 = -0.425.
static std::function<Vec3(float)> Punch(Vec3 by, int vibrato, float elasticity) {
    return [=](float share) {
        const float swing = (1 - share) * std::sin(std::numbers::pi_v<float> * static_cast<float>(vibrato) * share);
        return by * (swing < 0 ? swing * elasticity : swing);
    };
}

Tween Tweens::PunchPosition(Transform& target, Vec3 by, float seconds, int vibrato, float elasticity) {
    return Start(NewSwing(
        target, seconds, &Transform::LocalPosition, &Transform::SetLocalPosition, Punch(by, vibrato, elasticity)));
}

Tween Tweens::PunchScale(Transform& target, Vec3 by, float seconds, int vibrato, float elasticity) {
    return Start(
        NewSwing(target, seconds, &Transform::LocalScale, &Transform::SetLocalScale, Punch(by, vibrato, elasticity)));
}

Tween Tweens::PunchTurn(Transform& target, Vec3 degrees, float seconds, int vibrato, float elasticity) {
    return Start(NewSwing(
        target, seconds, &Transform::LocalAngles, &Transform::SetLocalAngles, Punch(degrees, vibrato, elasticity)));
}

Tween Tweens::Shake(Transform& target, Vec3 strength, float seconds, int vibrato) {
    // The step starts at -1 so that the first frame, which is step 0, already picks a place.
    const auto offset = [=, step = -1, place = Vec3()](float share) mutable {
        // With 0.5 seconds and vibrato 10, share 0.5 gives 2.5, so step 2, whose place is shown at
        // half strength.
        const int next = static_cast<int>(share * seconds * static_cast<float>(vibrato));
        if (next != step) {
            step = next;
            Random& random = Random::Global();
            place = strength * Vec3(random.Float(-1, 1), random.Float(-1, 1), random.Float(-1, 1));
        }
        return place * (1 - share);
    };
    return Start(NewSwing(target, seconds, &Transform::LocalPosition, &Transform::SetLocalPosition, offset));
}

// On a canvas

Tween Tweens::Resize(RectTransform& target, Vec2 size, float seconds) {
    // Capturing the parameter by reference binds to the object behind it, so both functions stay
    // valid after this call returns, for as long as the target lives.
    return Value(
        target, [&] { return Vec4(target.Size(), 0, 0); }, [&](Vec4 now) { target.SetSize(Vec2(now)); },
        Vec4(size, 0, 0), seconds);
}

Tween Tweens::MoveAnchored(RectTransform& target, Vec2 position, float seconds) {
    return Value(
        target, [&] { return Vec4(target.AnchoredPosition(), 0, 0); },
        [&](Vec4 now) { target.SetAnchoredPosition(Vec2(now)); }, Vec4(position, 0, 0), seconds);
}

Tween Tweens::Fill(Image& target, float amount, float seconds) {
    return Value(
        target, [&] { return Vec4(target.FillAmount()); }, [&](Vec4 now) { target.SetFillAmount(now.x); }, Vec4(amount),
        seconds);
}

Tween Tweens::Fade(Graphic& target, float opacity, float seconds) {
    // Only the opacity comes from the tween. The colour is read again at each step, so a tint that
    // changes meanwhile is kept.
    return Value(
        target, [&] { return Vec4(target.Color().A); },
        [&](Vec4 now) { target.SetColor(ReplaceA(target.Color(), now.x)); }, Vec4(opacity), seconds);
}

} // namespace Engine
