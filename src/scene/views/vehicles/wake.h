/*
 * Compares the object's place with that of the frame before, and switches the foam only when it
 * does not match the result.
 */
#pragma once

#include "base/time/clock.h"
#include "engine/drawing/renderers/particle_system.h"

#include <glm/geometric.hpp>

namespace Client {

// Lets foam come from its object while that moves.
class Wake : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnStart() override { _lastPlace = Tm().Position(); }
    void Update() override {
        constexpr float leastSpeed = 0.6f;
        // The threshold grows with the frame: in 0.02 s the object has to cover more than 0.012.
        const bool isMoving = glm::distance(Tm().Position(), _lastPlace) > leastSpeed * Clock::Delta();
        _lastPlace = Tm().Position();
        if (isMoving && !_foam->IsEmitting()) _foam->Play();
        if (!isMoving && _foam->IsEmitting()) _foam->Stop();
    }

    Engine::Ref<Engine::ParticleSystem> _foam;

    Vec3 _lastPlace;
};

} // namespace Client
