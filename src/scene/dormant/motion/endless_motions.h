#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "core/values/range.h"
#include "engine/dormant/timeline_player.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/tween.h"
#include "framework/flow/stoppable_scene_object.h"

namespace Client {

// Scenery that moves for as long as it is enabled.

// A figure that idles, and now and then does one thing.
class RandomObjectAnimationComponent : public Engine::Behaviour, public IStoppableSceneObject {
public:
    static void Describe(TypeRegistry& types);

    Task<> StopAsync(CancellationToken token) override;

private:
    void OnEnable() override;
    void OnDisable() override { _flow.Cancel(); }
    Task<> Live(CancellationToken token);

    Engine::Ref<Engine::ClipPlayer> _animObj;
    std::string _idleAnimName, _actionAnimName;
    RangeF _idleTimeSec{2, 4};
    RangeF _delayAfterSpawn{0, 2};

    CancellationSource _flow;
};

// Little scenes, one after the other: first the player's own, then any of these.
class TimelineRandomViewObject : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override { _director->Play(); }
    void Update() override;

    Engine::Ref<Engine::TimelinePlayer> _director;
    std::vector<Engine::Asset<Engine::Rig>> _timelines;
};

// Turns something there and back, and rests.
class RotateAnimationSequence : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override;
    void OnDisable() override;

    Engine::Ref<Engine::Transform> _transform;
    Vec3 _initial, _target;              // degrees in the world
    float _toTarget = 1, _toInitial = 1; // seconds
    float _duration = 0;                 // of the rest
    Engine::Ease _toTargetEase = Engine::Ease::Linear, _toInitialEase = Engine::Ease::Linear;
    Engine::Loop _loopType = Engine::Loop::Restart;

    Engine::Tween _sequence;
};

} // namespace Client
