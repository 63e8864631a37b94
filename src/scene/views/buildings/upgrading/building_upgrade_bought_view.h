#pragma once

#include "engine/drawing/renderers/particle_system.h"

#include <limits>

namespace Client {

// The sparks with which a building answers a level that has been bought. A held button does not pile them up.
class BuildingUpgradeBoughtViewObject : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void PlayUpgradeIncomeEffects();
    void PlayUpgradeTimeEffects();

private:
    Engine::Ref<Engine::ParticleSystem> _upgIncomeVFX, _upgTimeVFX;
    float _pulseIncomeCooldown = 0, _pulseTimeCooldown = 0; // real seconds

    double _lastIncomeUpdateTime = -std::numeric_limits<double>::infinity();
    double _lastTimeUpdateTime = -std::numeric_limits<double>::infinity();
};

} // namespace Client
