#pragma once

#include "engine/input/touch.h"
#include "engine/scene/camera.h"

namespace Engine {

// Which fingers make a gesture.
struct FingerFilter {
    bool OffUI = false; // leaves out those that began over a canvas
    int Count = 0;      // takes exactly so many or none; 0 stands for any number
};

// What some fingers do together in this frame:
//
//     const Fingers drag({.OffUI = true, .Count = 1});
//     if (drag) Pan(_screenDepth.ToWorld(drag.Center()) - _screenDepth.ToWorld(drag.LastCenter()));
//
// There are none while the scene's TouchInput is off.
class Fingers {
public:
    explicit Fingers(const FingerFilter& filter = {});
    explicit operator bool() const { return !_fingers.empty(); }

    bool AreLifting() const; // one of them at least: they will not be the same in the next frame

    Vec2 Center() const; // without fingers, the place of the mouse when its wheel turns
    Vec2 LastCenter() const;

    // By how much two or more have closed: their former distance from the centre divided by the one now. A notch of the
    // mouse's wheel counts as 1 + wheelStep when it turns up, and as 1 - wheelStep when it turns down.
    float PinchRatio(float wheelStep) const;

private:
    Vec2 CenterOf(Vec2 Finger::* place) const;

    std::vector<Finger> _fingers;
    Touch::Wheel _wheel;
};

// How a point of the screen becomes one of the world: where it meets a plane.
struct ScreenDepth {
    static void Describe(TypeRegistry& types);

    Ref<Engine::Camera> Camera = {}; // without one, the main camera
    Ref<Transform> Plane = {};       // lies where this object is and looks up as it does

    Vec3 ToWorld(Vec2 point) const;
};

} // namespace Engine
