#pragma once

#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/visual_context.h"
#include "ecs/systems/system.h"

namespace Client {

// Marks the buildings for which the player can buy an income level or a time level right now, and the sectors
// for which they can buy a trap.
class BuildingUpgradeAvailableVisualSystem : public System {
public:
    BuildingUpgradeAvailableVisualSystem(
        GameContext& game, VisualContext& visuals, FinanceModel& wallet, const FinanceProcessor& finance);

    void Subscribe() override;
    void Initialize() override;
    void TearDown() override { _coins = {}; }

private:
    void UpdateAll();
    bool CanBuyTrap(const Entity* trap) const; // the next of a sector

    GameContext& _game;
    Group& _buildings;
    Group& _managers;
    Group& _setTraps;
    Group& _lessons;
    Group& _views;
    FinanceModel& _wallet;
    const FinanceProcessor& _finance;
    Subscription _coins;
};

// Has a production building answer every level that is bought for it.
class BuildingUpgradeBoughtVisualSystem : public System {
public:
    explicit BuildingUpgradeBoughtVisualSystem(GameContext& game);

    void Subscribe() override;

private:
    Group& _incomeLevels;
    Group& _timeLevels;
};

} // namespace Client
