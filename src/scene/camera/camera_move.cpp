/*
 * Moves the camera's pivot, either by a finger's drag and the glide after it, or by a timed focus.
 * Both set the position through SetTarget, which clamps it to the bounds and keeps the height.
 * LateTick makes one step per frame unless a focus tween is running. A focus call with a target
 * ends in Travel or in a jump, and both first call EndMotion, which kills the running tween and
 * raises _focusNumber, so that an older coroutine can tell that it is outdated.
 */
#include "scene/camera/camera_move.h"

#include "base/log.h"
#include "base/time/clock.h"
#include "engine/app.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <limits>

namespace Client {

using namespace Engine;

namespace {

constexpr float DefaultSpeed = 30;

Task<> FollowNothing() {
    Log::Error("Camera instructed to follow null!");
    return {};
}

} // namespace

// With the default values a screen 2160 wide gives 0.05 + 0.05 * 1 = 0.1, and one 540 wide gives
// 0.05 - 0.05 * 0.5 = 0.025. The result is held at 0 or above, because a large second value could
// take it below on a narrow screen.
float CameraPlatformParams::DeltaMoveThreshold() const {
    const float wider = static_cast<float>(App::ScreenSize.x) / _defaultScreenWidthAndroid - 1;
    return std::max(0.0f, _defaultDeltaMoveThresholdEditor + _defaultDeltaMoveThresholdAndroid * wider);
}

CameraMove::CameraMove(
    CameraTarget& target, const CameraMoveSpec& spec, const CameraPlatformParams& params, const CameraBounds& bounds)
    : _target(target), _spec(spec), _bounds(bounds), _deltaMoveThreshold(params.DeltaMoveThreshold()) {
    Log::Info("_deltaMoveThreshold: {0}", _deltaMoveThreshold);
}

void CameraMove::SetMoved(bool isMoved) {
    // The state is stored before the event is raised, so a listener that asks IsMoved gets the new
    // one. Setting the same state again raises nothing.
    if (std::exchange(_isMoved, isMoved) != isMoved) MoveStateChanged.Raise(isMoved);
}

void CameraMove::SetActive(bool isActive) {
    SetMoved(false);
    _isActive = isActive;
}

void CameraMove::SetTarget(Vec3 pos) {
    Transform& target = _target->Tm();
    target.SetPosition(_bounds.ClampToBoundsXZ({pos.x, target.Position().y, pos.z}));
}

// Zero while the pivot is within the bounds without slack. If it stands 2 units beyond an edge,
// the result is 2 units long and points back to that edge.
Vec3 CameraMove::WayBack() const {
    const Vec3 target = _target->Tm().Position();
    return _bounds.ClampWithoutSlack(target) - target;
}

// Fingers

void CameraMove::LateTick() {
    if (_focus.IsRunning()) return;
    const Fingers finger({.OffUI = true, .Count = 1});
    const Vec3 step = _isActive && finger ? Drag(finger) : Glide();
    SetTarget(_target->Tm().Position() - step); // the world follows the finger
}

Vec3 CameraMove::Drag(const Fingers& finger) {
    const Vec3 movement = _spec.ScreenDepth.ToWorld(finger.Center()) - _spec.ScreenDepth.ToWorld(finger.LastCenter());
    // The state is only set here, not cleared, so a finger that slows down or rests after passing
    // the threshold still counts as dragging. Glide clears it.
    if (glm::length(movement) > _deltaMoveThreshold) SetMoved(true);
    // The frame in which the finger lifts leaves the glide's step alone, so the glide starts from
    // the last movement before it.
    if (!finger.AreLifting()) _remainingDelta = movement * _spec.MultiplierScrollDelta;
    return movement * _spec.ScrollSensitivity;
}

Vec3 CameraMove::Glide() {
    SetMoved(false);
    const Vec3 step = _remainingDelta;
    // An exponential makes the glide fade alike at any frame rate. At a rate of 15 and 60 frames
    // per second, exp(-0.25) keeps about 0.78 of the step; a negative rate keeps nothing.
    const float kept = _spec.Dampening < 0 ? 0 : std::exp(-_spec.Dampening * Clock::RealDelta());
    _remainingDelta = glm::length(step) < 1e-5f ? Vec3() : step * kept;
    return step;
}

// Focus

Task<> CameraMove::TargetByPositionWithTimeAsync(std::optional<Vec3> globalPos, float duration, CancellationToken ct) {
    if (!globalPos) return FollowNothing();
    return FocusInTime([place = *globalPos] { return place; }, duration, std::move(ct));
}

Task<> CameraMove::TargetByPositionWithTimeAsync(
    Ref<Transform> transform, float duration, CancellationToken ct, Vec3 offset) {
    if (!transform) return FollowNothing();
    // The lambda is mutable because it updates its own copy of the last known place.
    const auto follow = [transform, offset, place = transform->Position()]() mutable {
        if (transform) place = transform->Position(); // when the object has gone, the last place where it was
        return place + offset;
    };
    return FocusInTime(follow, duration, std::move(ct));
}

Task<> CameraMove::TargetByPositionWithSpeedAsync(
    std::optional<Vec3> globalPos, std::optional<float> speed, CancellationToken ct) {
    if (!globalPos) return FollowNothing();
    // An empty optional compares as not greater than 0, so a missing speed takes the default just
    // as a zero or negative one does. A distance of 60 at 30 units per second takes 2 seconds.
    const float seconds = GetDistanceToTarget(*globalPos) / (speed > 0.0f ? *speed : DefaultSpeed);
    return Travel([place = *globalPos] { return place; }, seconds, Ease::Linear, std::move(ct));
}

Task<> CameraMove::FocusInTime(Place place, float seconds, CancellationToken ct) {
    // Zero, a negative duration and the NaN from GetMinFocusTime all fail this test and lead to
    // the jump below.
    if (seconds > 0) return Travel(std::move(place), seconds, Ease::InOutQuad, std::move(ct));
    EndMotion();
    SetTarget(place());
    SetMoved(false);
    return {};
}

Task<> CameraMove::Travel(Place place, float seconds, Ease ease, CancellationToken ct) {
    // Checked before EndMotion, so a call whose token is already cancelled does not stop the focus
    // that is running.
    ct.ThrowIfCancelled();
    EndMotion();
    const int number = _focusNumber;
    // The tween runs a share from 0 to 1 instead of a position, so place() is asked anew at each
    // step and a moving object is still met at the end.
    const auto show = [this, number, place, start = _target->Tm().Position()](Vec4 share) {
        if (number != _focusNumber) return;
        SetMoved(true);
        SetTarget(glm::mix(start, place(), share.x));
    };
    SetMoved(true);
    _focus = Tweens::Value(*_target, [] { return Vec4(); }, show, Vec4(1), seconds).Ease(ease);
    co_await _focus.Wait(ct, OnCancel::Finish);
    // When a newer motion has taken over, the moved state belongs to that one, and clearing it
    // here would report a stop in the middle of it.
    if (number == _focusNumber) SetMoved(false);
}

void CameraMove::EndMotion() {
    _focus.Kill(); // whoever waits for it goes on in here, perhaps to a focus of their own, which is outdated at once
    _focus = {};
    ++_focusNumber;
    // Otherwise the rest of an earlier glide would push the camera on once the focus is over.
    _remainingDelta = {};
}

float CameraMove::GetDistanceToTarget(Vec3 pos) const {
    const Vec3 target = _target->Tm().Position();
    return glm::distance(Vec2(target.x, target.z), Vec2(pos.x, pos.z));
}

// For a distance of 20, a time of 3 and a speed of 10 the result is min(3, 2) = 2.
float CameraMove::GetMinFocusTime(Vec3 pos, float time, float speed) const {
    if (time > 0 && speed > 0) return std::min(time, GetDistanceToTarget(pos) / speed);
    Log::Error("Speed or time can't be non-positive");
    return std::numeric_limits<float>::quiet_NaN();
}

} // namespace Client
