#pragma once

#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/visual_context.h"
#include "ecs/systems/system.h"

namespace Client {

// A closed building is available when its turn has come and the player can pay for it. This keeps its flag and its look
// up to date; when coins come or go, at once.
class BuildingAvailablePriceSystem : public System {
public:
    BuildingAvailablePriceSystem(
        GameContext& game, VisualContext& visuals, FinanceModel& wallet, const FinanceProcessor& finance);

    void Subscribe() override;
    void Initialize() override;
    void TearDown() override { _coins = {}; }

private:
    void UpdateAll();
    void Update(Entity& building);

    GameContext& _game;
    Group& _forSale;
    Group& _opened;
    Group& _setTraps;
    Group& _views;
    FinanceModel& _wallet;
    const FinanceProcessor& _finance;
    Subscription _coins;
};

} // namespace Client
