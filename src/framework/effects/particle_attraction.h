#pragma once

#include "engine/drawing/renderers/particle_system.h"

namespace Vantor {

// Lets the particles of its object fly off, and a moment later pulls them to a target, faster and faster: coins that go
// to the purse.
//
//     Ref<ParticleAttraction> coins = ObjectPool::Spawn(_coins, &_effects->Tm());
//     coins->Play(purse);
class ParticleAttraction : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void Play();
    void Play(Vec3 targetPosition); // moves the target there first; without one nothing happens
    void Destroy();                 // back to the pool

private:
    void OnCreate() override;
    void OnEnable() override { _fxTimer = 0; }
    void OnDisable() override { _system->Stop(); }
    void Update() override;

    Engine::Ref<Engine::Transform> _target;
    float _attractionDelaySec = 0.5f;
    float _attractionPower = 2; // the higher, the later they hurry

    Engine::Ref<Engine::ParticleSystem> _system;
    float _fxTimer = 0; // seconds since they are pulled; below 0 they still fly free
};

} // namespace Vantor
