/*
 * Restarts one of two particle effects on request, unless it is missing or its own cooldown in
 * real seconds has not run out.
 */
#include "scene/views/buildings/upgrading/building_upgrade_bought_view.h"

#include "base/time/clock.h"

namespace Client {

void BuildingUpgradeBoughtViewObject::PlayUpgradeIncomeEffects() {
    // The last time starts at minus infinity, so the first call passes whatever the cooldown.
    if (!_upgIncomeVFX || Clock::Real() - _lastIncomeUpdateTime < _pulseIncomeCooldown) return;
    _lastIncomeUpdateTime = Clock::Real();
    _upgIncomeVFX->Stop(Engine::ParticleSystem::Living::Clear);
    _upgIncomeVFX->Play();
}

void BuildingUpgradeBoughtViewObject::PlayUpgradeTimeEffects() {
    if (!_upgTimeVFX || Clock::Real() - _lastTimeUpdateTime < _pulseTimeCooldown) return;
    _lastTimeUpdateTime = Clock::Real();
    _upgTimeVFX->Play();
}

} // namespace Client
