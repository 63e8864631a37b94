#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

// Prices stand in components, so that windows, badges and quests need not reckon them.
namespace Client {

class BuildingUpgradeProcessor;

// Keeps the prices of the next levels of every open building.
class BuildingUpgradePriceUpdateSystem : public System {
public:
    BuildingUpgradePriceUpdateSystem(GameContext& game, BuildingUpgradeProcessor& upgrades);
    void Subscribe() override;
    void Initialize() override;

private:
    void UpdatePrices(Entity& building);

    BuildingUpgradeProcessor& _upgrades;
    Group& _opened;
};

// Keeps the price for which each closed building opens.
class BuildingPurchasePriceUpdateSystem : public System {
public:
    explicit BuildingPurchasePriceUpdateSystem(GameContext& game);
    void Subscribe() override;
    void Initialize() override;

private:
    Group& _closed;
};

} // namespace Client
