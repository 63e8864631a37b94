/*
 * Small effects that start and stop particles, pulse a number of a material, or place one object
 * relative to another. They share no state with one another.
 */
#include "scene/dormant/effects/small_effects.h"

#include "base/time/clock.h"
#include "engine/scene/scene_object.h"

#include <cmath>

namespace Client {

using namespace Engine;

void PlayParticleOnEnable::OnEnable() {
    for (const Ref<ParticleSystem>& particles : _particleSystems) particles->Play();
}

void PlayParticleOnEnable::OnDisable() {
    for (const Ref<ParticleSystem>& particles : _particleSystems) {
        // The particles may belong to other objects, so they can be gone before this one is
        // disabled.
        if (particles) particles->Stop();
    }
}

void FrankensteinBulbMaterialAnimation::OnDisable() {
    if (_renderer) Material().SetNumber("_AnimTime", 0);
}

void FrankensteinBulbMaterialAnimation::Update() {
    _time += Clock::Delta();
    // Shifts the sine from -1..1 to 0..1: time 0 gives 0.5, and a sine of -1 gives 0.
    Material().SetNumber("_AnimTime", std::sin(_time * _speed) * 0.5f + 0.5f);
}

void ShadowProjection::Update() {
    const Vec3 above = _parent->Position();
    Tm().SetPosition({above.x + _offset.x, _useAbsoluteHeight ? _height : above.y, above.z + _offset.y});
}

} // namespace Client
