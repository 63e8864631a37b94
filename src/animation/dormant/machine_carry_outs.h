#pragma once

#include "animation/dormant/tween_actors.h"
#include "animation/timelines/production/post_cycle_timelines.h"

namespace Client {

// For a machine with a door: that opens, the product is pushed out and tipped, and the worker fetches it.
class PreformsPostCycleBeforeUnload : public CarryOutTimeline {
public:
    static void Describe(TypeRegistry& types);

private:
    Task<> Steps(CancellationToken token) override;
    void OnExit() override;

    Engine::Ref<AnimatorActor> _doorActor;
    std::string _doorOpenTrigger, _doorCloseTrigger;
    Engine::Ref<TweenPresetActor> _moveActor, _rotateActor;
    float _moveDuration = 0, _rotateDuration = 0;
};

// For a machine in which the product grows: what has grown moves out and becomes the box that the worker fetches.
class BottlesPostCycleBeforeUnload : public CarryOutTimeline {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnter() override;
    Task<> Steps(CancellationToken token) override;
    void OnExit() override;

    Engine::Ref<TweenPresetActor> _farmBottlesMoveActor, _farmBottlesRotateActor;     // what has grown
    Engine::Ref<TweenPresetActor> _resultBottlesMoveActor, _resultBottlesRotateActor; // the box
    float _moveDuration = 0, _rotateDuration = 0;
    Engine::Ref<Engine::Transform> _farmBottleRoot, _farmBottleTransform, _farmBottleStartPosition;
};

} // namespace Client
