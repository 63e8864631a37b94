#pragma once

#include "base/services/service_hooks.h"
#include "engine/motion/tween.h"
#include "engine/scene/camera.h"
#include "scene/camera/camera_bounds.h"
#include "scene/camera/camera_target.h"

namespace Client {

// A zoom is the size of an orthographic camera: more of it shows more of the island. Part of the scene's installer.
struct CameraZoomSpec {
    static void Describe(TypeRegistry& types);

    float WheelSensitivity = 0.1f; // what a notch of the mouse's wheel changes; below 0 it turns the other way round
    bool Relative = true;          // about the fingers or the mouse, else about the camera's pivot
    float StartZoom = 8;
    float DefaultZoom = 8;
    float MinZoom = 5;
    float MaxZoom = 12;
};

// Zooms a mission's camera with two fingers or the mouse's wheel, or to where the game wants it.
class CameraZoom : public IInitializable, public ILateTickable {
public:
    CameraZoom(
        Engine::Camera& worldCamera, CameraTarget& target, const CameraZoomSpec& spec, const CameraBounds& bounds);

    float CurrentZoom() const { return _camera->Size; }
    bool IsZooming() const; // in this frame

    void SetActive(bool isActive) { _userInputActive = isActive; } // whether the player may zoom; off at first

    void SetZoom(float newValue); // within the limits, as are the others
    void SetTargetZoom(float targetZoom, float duration);
    void SetDefaultZoom(float duration) { SetTargetZoom(_spec.DefaultZoom, duration); }
    void StopAnimation() { _tween.Kill(); }

    void Initialize() override;
    void LateTick() override;

private:
    float Clamp(float zoom) const;
    void Translate(float ratio, Vec2 screenCenter);

    const Engine::Ref<Engine::Camera> _camera;
    const Engine::Ref<CameraTarget> _target;
    const CameraZoomSpec& _spec;
    const CameraBounds& _bounds;

    float _prevZoom = 0;
    bool _userInputActive = false;
    Engine::Tween _tween;
};

} // namespace Client
