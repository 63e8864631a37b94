#pragma once

#include "animation/actors/animator_actor.h"
#include "animation/actors/particle_system_actor.h"
#include "animation/timelines/timeline_base.h"

#include <string>

namespace Client {

// A machine at work: it moves and smokes until the cycle's timer has run out and this is exited, and reports nothing. A
// scaler, mover or painter on the same object shows the product coming about.
class CommonCycle : public TimelineBase {
public:
    static void Describe(TypeRegistry& types);

private:
    Task<> PlayAnimationAsync(float totalSec, float leftSec, CancellationToken token) override;
    void OnExit() override { _vfxActor->Stop(); }

    Engine::Ref<ParticleSystemActor> _vfxActor;
    Engine::Ref<AnimatorActor> _buildingActor; // optional
    std::string _workTrigger;
};

} // namespace Client
