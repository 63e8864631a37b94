#pragma once

#include "base/namespace.h"
#include "engine/scene/scene_object.h"

#include <vector>

namespace Client {

// Lets the eye follow a unit. For the logic it is here in one frame and there in the next, and each view only learns
// what it has lost or gained. They tell it here: what arrives then hops over from the nearest place that something has
// left. The two may be a few frames apart, in either order.
//
// What comes from nowhere grows in its place, and what goes nowhere shrinks away.
class UnitHandover {
public:
    // A thing has been shown in the place where it is to rest.
    void Arrive(Engine::Transform& thing);
    void ArriveAsBox(Engine::Transform& box); // it grows there, and all units that have left nearby fly into it

    // A thing has been hidden where it was. A crane says where it will let go of it, and when.
    void Leave(const Engine::Transform& thing);
    void LeaveLater(Vec3 place, Quaternion turn, float seconds);
    void TakeBack(Engine::SceneObject& unit); // one from the pool, which the handover returns there

    void Settle(); // once a frame

private:
    struct Arrival {
        Engine::Ref<Engine::Transform> Thing;
        bool IsBox = false;
        int FramesWaited = 0;
    };
    struct Departure {
        Vec3 Place;
        Quaternion Turn;
        float Size = 1;
        double Due = 0; // in game time
        Engine::Ref<Engine::SceneObject> Unit = {};
        int FramesWaited = 0;
    };

    bool TryHop(Engine::Transform& thing);
    bool TryPack(Engine::Transform& box);

    std::vector<Arrival> _arrivals;
    std::vector<Departure> _departures;
};

} // namespace Client
