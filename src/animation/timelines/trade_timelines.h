#pragma once

#include "animation/actors/bezier_walker_with_speed_actor.h"
#include "animation/actors/particle_system_actor.h"
#include "animation/timelines/timeline_base.h"

#include <vector>

namespace Client {

// What the trade ship's timelines share. The logic has timers of its own for the ship and waits for none of them.
class TradeTimeline : public TimelineBase {
public:
    static void Describe(TypeRegistry& types);

protected:
    // At the speed at which the whole way, in and out, would take that long.
    Task<> SailTo(Engine::Ref<Engine::Transform> point, float wholeWaySec, CancellationToken token);

    Engine::Ref<Engine::Transform> _restPoint; // where the ship is put when the phase begins and when it ends
    Engine::Ref<ParticleSystemActor> _particleSystemActorActor; // its wake

private:
    void OnEnter() final;
    void OnExit() final;

    Engine::Ref<BezierWalkerWithSpeedActor> _walkerActor;
    std::vector<Engine::Ref<Engine::SceneObject>> _goContainers;
};

// The ship comes into view and sails to its dock.
class TradeBuildingBeforeLoad : public TradeTimeline {
public:
    static void Describe(TypeRegistry& types);

private:
    Task<> PlayAnimationAsync(float, float, CancellationToken token) override;

    Engine::Ref<Engine::Transform> _idlePoint;
    float _arriveTimeSec = 20;
};

// It sails off with the goods.
class TradeBuildingCycle : public TradeTimeline {
public:
    static void Describe(TypeRegistry& types);

private:
    Task<> PlayAnimationAsync(float, float, CancellationToken token) override {
        return SailTo(_endPoint, _departureTimeSec, token);
    }

    Engine::Ref<Engine::Transform> _endPoint;
    float _departureTimeSec = 20;
};

// It waits out of sight for the next order.
class TradeBuildingAfterUnload : public TradeTimeline {
public:
    static void Describe(TypeRegistry& types);

private:
    Task<> PlayAnimationAsync(float, float, CancellationToken) override { return {}; }
};

} // namespace Client
