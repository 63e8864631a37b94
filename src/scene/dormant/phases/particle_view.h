#pragma once

#include "base/tasks/task.h"
#include "engine/drawing/renderers/particle_system.h"
#include "scene/dormant/view_objects.h"
#include "scene/views/production/phases/phase_decoration.h"

namespace Client {

// Smoke and sparks, each in its phases. After the cycle it is as before it.
class ProductionVisualParticleSystemObject : public PhaseDecoration {
public:
    static void Describe(TypeRegistry& types);

    void BeginPrecycleBeforeLoad() override { Play(&ParticleSystemInfo::InPrecycle); }
    void BeginProduction(float, float) override { Play(&ParticleSystemInfo::InProduction); }
    void BeginPostCycleBeforeUnload() override { Play(&ParticleSystemInfo::InPrecycle); }
    void EndPostCycle() override { Play(&ParticleSystemInfo::InIdle); }

private:
    struct ParticleSystemInfo {
        std::vector<Engine::Ref<Engine::ParticleSystem>> Systems;
        Engine::Ref<EnableNotifier> Notifier; // of a part that is shown later, if they stand in one
        bool InProduction = false, InPrecycle = false, InIdle = false;
    };
    using Phase = bool ParticleSystemInfo::*;

    void OnCreate() override;
    Task<> CatchUp();
    void Play(Phase phase);

    std::vector<ParticleSystemInfo> _particleSystems;

    Phase _phase = &ParticleSystemInfo::InIdle;
    std::vector<Subscription> _partsShown;
};

} // namespace Client
