/*
 * Changes the camera's size by a pinch, the wheel or a tween. These paths end in SetZoom, which
 * clamps the value and keeps the previous one for IsZooming to compare. A running tween shuts out
 * the player's input.
 */
#include "scene/camera/camera_zoom.h"

#include "engine/app.h"
#include "engine/input/gesture.h"

#include <glm/common.hpp>

#include <cmath>

namespace Client {

using namespace Engine;

namespace {

constexpr float DeltaThreshold = 0.0001f;

} // namespace

CameraZoom::CameraZoom(
    Camera& worldCamera, CameraTarget& target, const CameraZoomSpec& spec, const CameraBounds& bounds)
    : _camera(worldCamera), _target(target), _spec(spec), _bounds(bounds) {}

void CameraZoom::Initialize() { SetZoom(_spec.StartZoom); }

bool CameraZoom::IsZooming() const {
    return _tween.IsRunning() || std::abs(CurrentZoom() - _prevZoom) > DeltaThreshold;
}

float CameraZoom::Clamp(float zoom) const { return glm::clamp(zoom, _spec.MinZoom, _spec.MaxZoom); }

// Setting the same zoom twice makes both values equal, which is how IsZooming turns false once the
// fingers rest.
void CameraZoom::SetZoom(float newValue) { _prevZoom = std::exchange(_camera->Size, Clamp(newValue)); }

void CameraZoom::SetTargetZoom(float targetZoom, float duration) {
    StopAnimation();
    if (duration <= 0.001f) return SetZoom(targetZoom);
    const auto get = [this] { return Vec4(CurrentZoom()); };
    const auto set = [this](Vec4 zoom) { SetZoom(zoom.x); };
    // The goal is clamped as well, or the tween would reach the limit early and go on running
    // there without effect.
    _tween = Tweens::Value(*_camera, get, set, Vec4(Clamp(targetZoom)), duration).Ease(Ease::InOutQuad);
}

void CameraZoom::LateTick() {
    if (_tween.IsRunning() || !_userInputActive) return;
    const Fingers fingers;
    const float zoom = Clamp(CurrentZoom() * fingers.PinchRatio(_spec.WheelSensitivity));
    // This has to come before SetZoom, because the ratio and the points on the ground are worked
    // out with the old size.
    if (_spec.Relative) Translate(zoom / CurrentZoom(), fingers.Center());
    SetZoom(zoom);
}

// What lies under the fingers stays there.
void CameraZoom::Translate(float ratio, Vec2 screenCenter) {
    Transform& target = _target->Tm();
    const ScreenDepth ground{.Camera = _camera, .Plane = target};
    const Vec3 away = ground.ToWorld(screenCenter) - ground.ToWorld(Vec2(App::ScreenSize) / 2.0f);
    // Going from 10 to 5 gives a ratio of 0.5. With the fingers 6 units from the centre the pivot
    // moves 3 towards them; the point is then 3 away, which at half the size is the same place on
    // the screen.
    const Vec3 moved = target.Position() + away * (1 - ratio);
    target.SetPosition(_bounds.ClampToBoundsXZ({moved.x, 0, moved.z}));
}

} // namespace Client
