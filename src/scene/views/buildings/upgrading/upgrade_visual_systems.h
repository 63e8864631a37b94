#pragma once

#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/visual_context.h"
#include "ecs/systems/system.h"

namespace Client {

// Marks the buildings for which the player can pay for a level right now. Of a sector that is the time level, as in its
// window: the income level comes with it. It is marked before it has a trap, too, so that nobody forgets to set one.
class BuildingUpgradeAvailableVisualSystem : public System {
public:
    BuildingUpgradeAvailableVisualSystem(
        GameContext& game, VisualContext& visuals, FinanceModel& wallet, const FinanceProcessor& finance);

    void Subscribe() override;
    void Initialize() override;
    void TearDown() override { _coins = {}; }

private:
    void UpdateAll();
    bool CanRise(const Entity& building) const;

    GameContext& _game;
    Group& _buildings;
    Group& _managers;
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
