#pragma once

#include "animation/actors/actor_base.h"
#include "framework/flow/stoppable_scene_object.h"

#include <vector>

namespace Client {

// What is shown while something is in one phase: a sequence of its actors' plays. Whoever holds a timeline enters it
// when the phase begins and exits it when that ends, whether the sequence is through or not.
class TimelineBase : public Engine::Behaviour, public IStoppableSceneObject {
public:
    static void Describe(TypeRegistry& types);

    // A phase with a timer tells its seconds, so that one which is joined late shows the right stage. Entering again
    // begins anew.
    void Enter(float totalSec = 0, float leftSec = 0);
    void Exit();

    // For a phase whose timeline may have been entered ahead of it: that goes on or, if it is through, says so again.
    void Join();

    Task<> StopAsync(CancellationToken token) override;

    // Its own events, and those of its actors, entered or not.
    ActorEvent OnEvent;

protected:
    virtual void OnEnter() {}
    virtual Task<> PlayAnimationAsync(float totalSec, float leftSec, CancellationToken token) = 0;
    virtual void OnExit() {} // the sequence has been called off, and the actors are stopped

    void ReportComplete();
    int Entries() const { return _entries; } // so far
    void LogFailure() const;                 // the one just caught

private:
    void OnCreate() final;
    void OnDestroy() final;
    void CallHook(void (TimelineBase::*hook)());

    std::vector<Engine::Ref<ActorBase>> _actors;

    CancellationSource _sequence;
    int _entries = 0;
    bool _isEntered = false, _isComplete = false;
    std::vector<Subscription> _relays;
};

} // namespace Client
