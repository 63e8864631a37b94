#pragma once

#include "economy/finance/finance_processor.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/visual_context.h"
#include "ecs/systems/system.h"

namespace Client {

// Decides which closed buildings show their price, and whether its button can be pressed:
//
// - the next sector;
// - every production building that is available;
// - with a grey button, the cheapest other one of each kind, and whatever the player has tapped.
class BuildingPurchaseVisualSystem : public System {
public:
    BuildingPurchaseVisualSystem(GameContext& game, VisualContext& visuals, const FinanceProcessor& finance);

    void Subscribe() override;
    void Initialize() override;
    void TearDown() override { _language = {}; }

private:
    void UpdateAll();
    void UpdateSectors();
    void UpdateProduction(const Entity& building);
    bool IsCheapestOfItsKind(const Entity& building) const;
    void ShowPopup(const Entity& building, bool isShown, bool canBuy) const;

    Group& _sectors;
    Group& _production;
    Group& _forSale;
    Group& _available;
    Group& _opened;
    Group& _tapped;
    const FinanceProcessor& _finance;
    Subscription _language;
};

} // namespace Client
