/*
 * Reduces the fingers of one frame to a centre and a pinch, and turns points of the screen into
 * points of the world. Fingers copies and filters Touch's list once, as it is built; its other
 * methods only read that copy. Without fingers the mouse's wheel takes their place.
 */
#include "engine/input/gesture.h"

#include "engine/input/touch_input.h"
#include "engine/scene/behaviour_type.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace Engine {

Fingers::Fingers(const FingerFilter& filter) {
    if (!TouchInput::IsOn()) return;
    _wheel = Touch::MouseWheel();
    _fingers = Touch::Fingers();
    if (filter.OffUI) std::erase_if(_fingers, [](const Finger& finger) { return finger.BeganOverUI; });
    // Counts after the canvas fingers have gone: with OffUI and a Count of 1, one finger on a
    // button and one in the scene still make a drag.
    if (filter.Count > 0 && std::ssize(_fingers) != filter.Count) _fingers.clear();
}

bool Fingers::AreLifting() const { return std::ranges::count(_fingers, FingerPhase::Ended, &Finger::Phase) > 0; }

Vec2 Fingers::Center() const { return _fingers.empty() ? _wheel.Pointer : CenterOf(&Finger::Position); }
Vec2 Fingers::LastCenter() const { return _fingers.empty() ? _wheel.Pointer : CenterOf(&Finger::LastPosition); }

Vec2 Fingers::CenterOf(Vec2 Finger::* place) const {
    Vec2 sum;
    for (const Finger& finger : _fingers) sum += finger.*place;
    return sum / static_cast<float>(_fingers.size());
}

float Fingers::PinchRatio(float wheelStep) const {
    if (_fingers.size() < 2) {
        // Two notches up with a wheelStep of 0.1 give 1.1 * 1.1 = 1.21, two down give 0.9 * 0.9 =
        // 0.81, and none gives 1.
        const float notch = _wheel.Notches > 0 ? 1 + wheelStep : 1 - wheelStep;
        return std::pow(notch, static_cast<float>(std::abs(_wheel.Notches)));
    }
    float before = 0, now = 0;
    for (const Finger& finger : _fingers) {
        before += glm::distance(finger.LastPosition, LastCenter());
        now += glm::distance(finger.Position, Center());
    }
    return before > 0 && now > 0 ? before / now : 1;
}

void ScreenDepth::Describe(TypeRegistry& types) {
    types.Describe<ScreenDepth>("Engine.ScreenDepth")
        .Member("_camera", &ScreenDepth::Camera)
        .Mark(OptionalField())
        .Member("_plane", &ScreenDepth::Plane)
        .Mark(OptionalField());
}

Vec3 ScreenDepth::ToWorld(Vec2 point) const {
    const Ref<Engine::Camera> camera = Camera ? Camera : Engine::Camera::Main();
    float distance = 0;
    if (Plane) {
        // The plane may also lie behind the camera: without perspective that makes no difference to a finger.
        const Ray ray = camera->ScreenRay(point);
        const float steepness = glm::dot(ray.Direction, Plane->Up());
        // A ray almost parallel to the plane would be divided by nearly nothing, so its distance
        // stays 0.
        if (std::abs(steepness) > 1e-6f) distance = glm::dot(Plane->Position() - ray.Origin, Plane->Up()) / steepness;
    }
    return camera->ScreenToWorld({point, distance});
}

} // namespace Engine
