#pragma once

#include "animation/actors/particle_system_actor.h"
#include "animation/timelines/production/cycle_progress.h"
#include "animation/timelines/timeline_base.h"

namespace Client {

// Has a machine's crew do its walking during the cycle, so that there are only gestures between two of them: one worker
// brings the unit that he has taken, and the machine begins; the other sets out in time to stand at the store with the
// product when the cycle ends.
class CrewMover : public Engine::Behaviour, public IMover {
public:
    static void Describe(TypeRegistry& types);

    Task<> DoMove(float totalSec, float leftSec, CancellationToken token) override;
    void DoMoveImmediately() override {} // they walk

private:
    friend class Rehearsal;

    Task<> Fetch(double time, CancellationToken token);

    Engine::Ref<TimelineBase> _feeding, _fetching;
    Engine::Ref<Engine::SceneObject> _unit;     // in the hands of who feeds it
    float _leadSec = 1;                         // before the cycle ends, the fetching begins
    Engine::Ref<ParticleSystemActor> _vfxActor; // of the machine, whose work ends when the product is fetched
};

} // namespace Client
