#pragma once

#include "animation/actors/actor_base.h"
#include "engine/drawing/renderers/particle_system.h"

#include <vector>

namespace Client {

// Plays a group of particle systems: the smoke of a machine, the wake of a ship.
class ParticleSystemActor : public ActorBase {
public:
    static void Describe(TypeRegistry& types);

    // For so many seconds. Without any, they play until it is stopped, and the play is over at once.
    Task<> PlayAsync(float duration = 0, CancellationToken token = {});
    void Stop() override; // what flies already flies on

private:
    std::vector<Engine::Ref<Engine::ParticleSystem>> _particleSystem;
};

} // namespace Client
