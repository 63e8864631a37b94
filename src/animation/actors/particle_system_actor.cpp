/*
 * Starts a group of particle systems together and, given a positive duration, stops them after it.
 */
#include "animation/actors/particle_system_actor.h"

#include "base/tasks/waits.h"

namespace Client {

using namespace Engine;

Task<> ParticleSystemActor::PlayAsync(float duration, CancellationToken token) {
    for (const Ref<ParticleSystem>& particles : _particleSystem) particles->Play();
    if (duration <= 0) co_return;
    co_await GameDelay(duration, token);
    Stop();
}

void ParticleSystemActor::Stop() {
    for (const Ref<ParticleSystem>& particles : _particleSystem) {
        // A stop can come long after the start, when a system may be gone.
        if (particles) particles->Stop();
    }
}

} // namespace Client
