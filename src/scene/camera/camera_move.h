#pragma once

#include "base/event.h"
#include "base/services/service_hooks.h"
#include "base/tasks/task.h"
#include "engine/input/gesture.h"
#include "engine/motion/tween.h"
#include "scene/camera/camera_bounds.h"
#include "scene/camera/camera_target.h"

#include <functional>
#include <optional>

namespace Client {

// How the camera follows a finger; part of the scene's installer.
struct CameraMoveSpec {
    static void Describe(TypeRegistry& types);

    float ScrollSensitivity = 1;
    Engine::ScreenDepth ScreenDepth; // how a movement on the screen becomes one in the world
    float Dampening = 15;            // the rate at which the glide slows down, per second; 0 never does
    float MultiplierScrollDelta = 1; // the speed of the glide, compared with the finger's
};

// How far a drag has to go within a frame, in units of the world, to count as a move. The first value is that of a
// screen with the reference width; one twice as wide gets the second value on top, and others in proportion.
class CameraPlatformParams : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    float DeltaMoveThreshold() const;

private:
    float _defaultDeltaMoveThresholdEditor = 0.05f;
    float _defaultDeltaMoveThresholdAndroid = 0.05f;
    float _defaultScreenWidthAndroid = 1080;
};

// Moves a mission's camera over the ground: with the player's finger and on after it has lifted, or to what the game
// wants to show. That is called a focus; a new one ends the one before, and while it runs fingers do nothing. The
// camera never leaves its bounds and keeps its height.
class CameraMove : public ILateTickable {
public:
    CameraMove(CameraTarget& target, const CameraMoveSpec& spec, const CameraPlatformParams& params,
        const CameraBounds& bounds);

    // Whether a finger drags the camera or a focus runs; taps on buildings mean nothing meanwhile. A glide is no move.
    bool IsMoved() const { return _isMoved; }
    Event<bool> MoveStateChanged;

    void SetActive(bool isActive); // whether fingers move it; off at first

    void SetTarget(Vec3 pos); // at once

    // How far it will slide when the slack of its bounds goes, which a window has given them.
    Vec3 WayBack() const;

    // A focus in so many seconds; without time it is there at once. It follows an object that moves. Cancelling it
    // leaves the camera where it is, and the call still ends normally.
    Task<> TargetByPositionWithTimeAsync(std::optional<Vec3> globalPos, float duration, CancellationToken ct = {});
    Task<> TargetByPositionWithTimeAsync(
        Engine::Ref<Engine::Transform> transform, float duration, CancellationToken ct = {}, Vec3 offset = {});
    // The same at an even speed, in units per second: 30 unless another is given.
    Task<> TargetByPositionWithSpeedAsync(
        std::optional<Vec3> globalPos, std::optional<float> speed = {}, CancellationToken ct = {});

    float GetDistanceToTarget(Vec3 pos) const; // on the ground
    // The time for a focus that takes `time`, or less where `speed` brings it there sooner.
    float GetMinFocusTime(Vec3 pos, float time, float speed) const;

    void LateTick() override;

private:
    using Place = std::function<Vec3()>;
    Task<> FocusInTime(Place place, float seconds, CancellationToken ct);
    Task<> Travel(Place place, float seconds, Engine::Ease ease, CancellationToken ct);
    void EndMotion();
    void SetMoved(bool isMoved);
    Vec3 Drag(const Engine::Fingers& finger);
    Vec3 Glide();

    const Engine::Ref<CameraTarget> _target;
    const CameraMoveSpec& _spec;
    const CameraBounds& _bounds;

    const float _deltaMoveThreshold;
    Vec3 _remainingDelta; // the glide's next step
    Engine::Tween _focus;
    int _focusNumber = 0;
    bool _isActive = false;
    bool _isMoved = false;
};

} // namespace Client
