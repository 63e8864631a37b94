#pragma once

#include "animation/timelines/production/worker_timeline.h"

namespace Client {

// What all timelines share in which a worker fetches the product and carries it to the store. The product's box has a
// SyncTransform, by which it follows his hands once he has picked it up.
class CarryOutTimeline : public WorkerTimeline {
public:
    static void Describe(TypeRegistry& types);

protected:
    void OnEnter() override;

    // Facing that spot, which may move until he is there, he picks it up; he ends at the store, holding it.
    Task<> CarryOut(Engine::Ref<Engine::Transform> spot, Vec3 offset, CancellationToken token);

    Engine::Ref<Engine::SceneObject> _goBox;

private:
    void Check() const;
    void OnTrigger(std::string_view name) final;

    Engine::Ref<Engine::Transform> _startPoint, _loadPoint, _endPoint;
    Engine::Ref<Engine::Transform> _lookAtUnloadRef;
    float _lookAtUnloadDuration = QuickTurn;
    std::string _loadTriggerName = "Load";
    std::string _idleBoxAnim = "idle-box", _walkBoxAnim = "walk-box", _loadAnim = "load";
};

// The machine ends its work and gives out the product, and the worker carries it to the store.
class CommonPostCycleBeforeUnload : public CarryOutTimeline {
public:
    static void Describe(TypeRegistry& types);

private:
    Task<> Steps(CancellationToken token) override;
    void OnExit() override;

    Engine::Ref<Engine::Transform> _spawnBox, _animationBox; // the one is put where the other is; optional
    Engine::Ref<Engine::Transform> _lookAtLoadRef;

    Engine::Ref<AnimatorActor> _buildingActor; // optional
    std::string _endTrigger, _idleTrigger;
};

// He puts it into the store. The phase is over then, and he walks back while the machine works.
class CommonPostCycleAfterUnloadTimeline : public WorkerTimeline {
public:
    static void Describe(TypeRegistry& types);

    const Engine::Transform& Store() const { return *_lookAtUnloadRef; }

private:
    void Check() const;
    void OnEnter() override;
    Task<> Steps(CancellationToken token) override;
    void OnTrigger(std::string_view name) override;

    Engine::Ref<Engine::Transform> _startPoint, _lookAtUnloadRef;
    Engine::Ref<Engine::Transform> _endPoint, _lookAtIdleRef;
    float _lookAtIdleDuration = QuickTurn;
    std::string _unLoadTriggerName = "Unload";
    std::string _idleBoxAnim = "idle-box", _unloadAnim = "unload";

    // The box, and how it and its optional parts are put back for the next cycle.
    Engine::Ref<Engine::SceneObject> _goBox;
    bool _showOnExit = false;
    Engine::Ref<Engine::Transform> _goBoxPivot, _goBoxForScale, _goBoxFill, _goBoxFillStartPos;
    Vec3 _goBoxPivotInitialValue; // degrees
    Vec3 _goBoxScale{1};
};

} // namespace Client
