#pragma once

#include "engine/canvas/layout/rect_transform.h"
#include "engine/scene/scene_object.h"

// How the things in the interlude's layout move. Each goes by the seconds played, so the picture of a moment is always
// the same.
namespace Client {

class IInterludeMotion {
public:
    virtual ~IInterludeMotion() = default;
    virtual void ShowMoment(float seconds) = 0;
};

// Drifts, turns and rocks around where the layout puts it: a wave, a boat, a wheel, a wing.
class InterludeSway : public Engine::Behaviour, public IInterludeMotion {
public:
    static void Describe(TypeRegistry& types);
    void ShowMoment(float seconds) override;

private:
    void OnCreate() override;

    // In every second
    Vec2 _drift;
    float _spin = 0; // degrees

    // To and fro
    Vec2 _swing;       // the half axes of a round way
    float _tilt = 0;   // degrees
    float _period = 2; // seconds
    float _phase = 0;  // the share of that at which it begins

    Vec2 _home;
};

// Lets a rectangle below it leap in an arc to another, and stay with that: a bottle into the boat, a fish into the sea.
class InterludeLeap : public Engine::Behaviour, public IInterludeMotion {
public:
    static void Describe(TypeRegistry& types);
    void ShowMoment(float seconds) override;

private:
    void OnCreate() override;

    Engine::Ref<Engine::RectTransform> _piece, _to;
    float _start = 0, _duration = 0.7f; // seconds
    float _height = 300;
    float _fromAngle = 0, _toAngle = 0;

    Vec2 _home;
};

} // namespace Client
