/*
 * Moves the camera so that its subject appears midway between the window's top edge and the
 * counters. Both ways in first widen the bounds and work out an offset, then glide to the
 * subject's position plus that offset. After a follow's glide, LateTick keeps the target on the
 * moving subject. Release ends this and lets LateTick shrink the slack again.
 */
#include "screens/upgrades/shared/upgrade_camera.h"

#include "base/time/clock.h"
#include "engine/app.h"
#include "framework/helpers/ui_extensions.h"

#include <cmath>

namespace Client {

using namespace Engine;

namespace {

constexpr float GlideSpeed = 30, GlideToVehicle = 0.5f;
constexpr float CountersShare = 0.12f; // of the screen's height, at its top
constexpr float SubjectHeight = 1;     // of its middle, above the ground
constexpr float FullSlack = 24, ReturnRate = 9;

} // namespace

Task<> UpgradeCamera::LookAtAsync(
    Ref<Transform> subject, RectTransform& window, CancellationToken token, std::optional<float> longest) {
    if (!subject) return {};
    MakeRoomFor(window);
    const Vec3 target = subject->Position() + _offset;
    if (!longest) return _move.TargetByPositionWithSpeedAsync(target, GlideSpeed, token);
    return _move.TargetByPositionWithTimeAsync(target, _move.GetMinFocusTime(target, *longest, GlideSpeed), token);
}

Task<> UpgradeCamera::FollowAsync(Ref<Transform> subject, RectTransform& window, CancellationToken token) {
    if (!subject) return {};
    MakeRoomFor(window);
    return ApproachAndFollowAsync(subject, std::move(token));
}

Task<> UpgradeCamera::ApproachAndFollowAsync(Ref<Transform> subject, CancellationToken token) {
    co_await _move.TargetByPositionWithTimeAsync(subject, GlideToVehicle, token, _offset);
    // Set after the glide, since LateTick would otherwise move the target during it; a cancelled
    // glide must not start a follow.
    if (!token.IsCancelled()) _followed = subject;
}

void UpgradeCamera::MakeRoomFor(RectTransform& window) {
    _isReturning = false;
    _bounds->SetSlack(FullSlack);

    // The layout must be up to date before the window's height is read.
    UIExtensions::RecursiveUpdateLayout(window);
    const float covered = window.Size().y / RectTransform::Of(window.Parent()->Object()).Size().y;
    // The middle of the free band, from the bottom: a window covering 0.4 gives (0.4 + 1 - 0.12) /
    // 2 = 0.64, halfway between 0.4 and 0.88.
    const float wanted = (covered + 1 - CountersShare) / 2;

    const auto seenAt = [this](float heightShare, float height) {
        const Ray ray = _camera->ScreenRay(Vec2(App::ScreenSize) * Vec2(0.5f, heightShare));
        return ray.At((height - ray.Origin.y) / ray.Direction.y);
    };
    _offset = seenAt(0.5f, 0) - seenAt(wanted, SubjectHeight);
}

void UpgradeCamera::Release() {
    _followed = {};
    _isReturning = true;
}

void UpgradeCamera::LateTick() {
    if (_followed) _move.SetTarget(_followed->Position() + _offset);
    if (!_isReturning) return;

    // Exponential decay does not depend on the frame rate; from 24 it falls below 0.01 in about
    // 0.9 seconds.
    const float slack = _bounds->Slack() * std::exp(-ReturnRate * Clock::RealDelta());
    _isReturning = slack > 0.01f;
    _bounds->SetSlack(_isReturning ? slack : 0);
}

} // namespace Client
