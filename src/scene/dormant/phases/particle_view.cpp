/*
 * Keeps particles in step with the phase. Each phase is a pointer to one of the flags of
 * ParticleSystemInfo, so Play can read the right flag from every entry.
 */
#include "scene/dormant/phases/particle_view.h"

#include "base/tasks/waits.h"

namespace Client {

void ProductionVisualParticleSystemObject::OnCreate() {
    for (const ParticleSystemInfo& info : _particleSystems) {
        if (info.Notifier) _partsShown.push_back(info.Notifier->Enabled.Subscribe([this] { CatchUp().Forget(); }));
    }
}

Task<> ProductionVisualParticleSystemObject::CatchUp() {
    co_await EndOfFrame(Lifetime()); // until all below the part is enabled too
    Play(_phase);
}

void ProductionVisualParticleSystemObject::Play(Phase phase) {
    // Kept so that CatchUp can apply it to a part shown later.
    _phase = phase;
    for (const ParticleSystemInfo& info : _particleSystems) {
        for (const auto& particles : info.Systems) {
            if (!(info.*phase))
                particles->Stop();
            else if (!particles->IsEmitting())
                particles->Play();
        }
    }
}

} // namespace Client
