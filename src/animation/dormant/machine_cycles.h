#pragma once

#include "animation/actors/animator_actor.h"
#include "animation/actors/particle_system_actor.h"
#include "animation/dormant/tween_actors.h"
#include "animation/timelines/timeline_base.h"
#include "engine/drawing/renderers/renderer.h"

#include <string>
#include <vector>

namespace Client {

// The base of the cycles after which the machine comes to rest by itself.
class MachineCycleTimeline : public TimelineBase {
public:
    static void Describe(TypeRegistry& types);

protected:
    virtual Task<> Work(float totalSec, float leftSec, CancellationToken token) = 0;

    Engine::Ref<AnimatorActor> _animatorActor;
    std::string _workAnim = "work";

private:
    Task<> PlayAnimationAsync(float totalSec, float leftSec, CancellationToken token) final;
    void OnExit() final;

    Engine::Ref<ParticleSystemActor> _vfxActor;
    std::string _idleAnim = "idle";
};

// It only moves and smokes.
class PreformsCycleTimeline : public MachineCycleTimeline {
public:
    static void Describe(TypeRegistry& types);

private:
    Task<> Work(float, float, CancellationToken) override { return _animatorActor->PlayAsync({_workAnim}); }
};

// The product grows to its full height.
class BottlesCycleTimeline : public MachineCycleTimeline {
public:
    static void Describe(TypeRegistry& types);

private:
    Task<> Work(float totalSec, float leftSec, CancellationToken token) override;

    Engine::Ref<Engine::Transform> _farmBottleTransform;
};

// A melt rises, and takes the next colour with each stroke of the machine.
class MeltingPointCycleTimeline : public MachineCycleTimeline {
public:
    static void Describe(TypeRegistry& types);

private:
    Task<> Work(float totalSec, float leftSec, CancellationToken token) override;

    Engine::Ref<TransformPositionActor> _positionActor;
    Engine::Ref<Engine::Transform> _startPoint, _endPoint;
    std::vector<Engine::Ref<Engine::Renderer>> _renderers;
    std::vector<Color> _colors;
};

} // namespace Client
