#pragma once

#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "engine/drawing/renderers/particle_system.h"

namespace Client {

// Lets a fire die down every three to five seconds, and flare up again.
class FireWiggle : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // That of the flames, compared with what their file says.
    void SetLifeTime(float lifeTime) { _lifeTime = lifeTime; }
    void SetDefaultLifeTime() { _lifeTime = 1; }

private:
    void OnCreate() override;
    void Update() override;

    Engine::Ref<Engine::ParticleSystem> _particleSystem; // by default the one on its object

    float _lifeTime = 1;
    float _age = 0, _sinceFlare = 0;
};

// Lets fires burn higher and lower by turns, in real time.
class ChangeFireWiggleLifeTime : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override;
    void OnDisable() override { _flow.Cancel(); }
    Task<> Pulse(CancellationToken token);

    std::vector<Engine::Ref<FireWiggle>> _fireWiggle;
    float _newLifeTime = 1;
    float _newLifeTimeStateTime = 1, _defaultStateTime = 1; // seconds

    CancellationSource _flow;
};

} // namespace Client
