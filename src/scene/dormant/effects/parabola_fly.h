#pragma once

#include "base/tasks/task.h"
#include "engine/motion/tween.h"
#include "engine/scene/scene_object.h"

namespace Client {

// Throws an object from one point to another, in the plane where z is 0. It is seen only on its way.
class ParabolaFlyComponent : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Vec2 StartPos() const { return _start->Position(); }
    Vec2 EndPos() const { return _end->Position(); }
    void SetStartPos(Vec2 point) { _start->SetPosition({point, 0}); }
    void SetEndPos(Vec2 point) { _end->SetPosition({point, 0}); }
    float Duration() const { return _duration; }

    Task<> PlayAsync(); // from the start, also in the middle of a flight
    bool IsPlaying() const { return _flight.IsRunning(); }
    void Stop(bool instant); // where it is; otherwise the flight goes on to its end

private:
    void OnCreate() override;
    void OnDisable() override { Stop(true); }

    Engine::Ref<Engine::Transform> _start, _end;
    float _height = 100;
    Engine::Ref<Engine::Transform> _movableObject;
    float _duration = 1;
    Engine::Ease _ease = Engine::Ease::Linear;

    Engine::Tween _flight;
};

} // namespace Client
