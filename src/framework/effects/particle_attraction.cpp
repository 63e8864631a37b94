/*
 * Plays a particle system and, once a timer has passed zero, moves its particles towards the
 * target in every Update. Play sets the timer below zero to delay the pull.
 */
#include "framework/effects/particle_attraction.h"

#include "base/time/clock.h"
#include "framework/assets/object_pool.h"
#include "framework/helpers/game_object_extensions.h"

#include <glm/geometric.hpp>

#include <cmath>

using namespace Engine;

namespace Vantor {

void ParticleAttraction::OnCreate() { _system = GetExistingComponent<ParticleSystem>(Object()); }

void ParticleAttraction::Play() {
    _system->Play();
    _fxTimer = -_attractionDelaySec;
}

void ParticleAttraction::Play(Vec3 targetPosition) {
    if (!_target) return;
    _target->SetPosition(targetPosition);
    Play();
}

void ParticleAttraction::Destroy() { ObjectPool::Recycle(Ref(Object())); }

void ParticleAttraction::Update() {
    const float delta = Clock::Delta();
    if (_fxTimer >= 0 && _target) {
        constexpr float near = 0.1f;
        const Vec3 target = _target->Position();
        // Grows with time: at power 2, after 2 seconds, a frame of 0.02 seconds covers 0.08 of the
        // way left. The limit of 1 prevents overshooting.
        const float share = std::min(std::pow(_fxTimer, _attractionPower) * delta, 1.f);
        _system->MoveEach(
            [&](Vec3 place) { return glm::distance(place, target) < near ? place : glm::mix(place, target, share); });
    }
    _fxTimer += delta;
}

} // namespace Vantor
