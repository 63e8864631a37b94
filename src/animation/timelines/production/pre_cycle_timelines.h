#pragma once

#include "animation/timelines/production/worker_timeline.h"

namespace Client {

// The worker walks to the store that feeds his machine.
class CommonPreCycleBeforeLoadTimeline : public WorkerTimeline {
public:
    static void Describe(TypeRegistry& types);

    const Engine::Transform& Store() const { return *_lookAtLoadRef; }

private:
    void OnEnter() override { StandAt(*_startPoint, _idleAnim); }
    Task<> Steps(CancellationToken token) override;

    Engine::Ref<Engine::Transform> _startPoint, _loadPoint;
    Engine::Ref<Engine::Transform> _lookAtLoadRef;
    float _lookAtDuration = QuickTurn;
};

// He takes a unit and feeds it to the machine. The phase is over then, and he walks back while the machine works.
// Without a place at the machine he only takes the unit; in the cycle, another of these goes on with it.
class CommonPreCycleAfterLoadTimeline : public WorkerTimeline {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnter() override;
    Task<> Steps(CancellationToken token) override;
    void OnTrigger(std::string_view name) override;

    Engine::Ref<Engine::SceneObject> _goBox;                       // the unit in his hands
    Engine::Ref<Engine::Transform> _goBoxFill, _goBoxFillStartPos; // a level that goes back down; optional
    std::string _loadTriggerName = "Load", _unloadTriggerName = "Unload";
    std::string _walkBoxAnim = "walk-box", _loadAnim = "load", _unloadAnim = "unload";

    Engine::Ref<Engine::Transform> _lookAtLoadRef;
    Engine::Ref<Engine::Transform> _unloadPoint, _lookAtUnloadRef;
    float _lookAtUnloadDuration = QuickTurn;
    Engine::Ref<Engine::Transform> _idlePoint, _lookAtRef; // without the point he stays at the machine
    float _lookAtDuration = QuickTurn;

    Engine::Ref<AnimatorActor> _buildingActor; // optional
    std::string _startTrigger;
};

} // namespace Client
