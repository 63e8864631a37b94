/*
 * Switches the sparkle of a building on while at least one of two bonus components sits on it, and
 * off when neither is left. Changes in either group and the arrival of a view end in the same
 * function, which reads the building afresh, so it does not matter which event comes first.
 */
#include "scene/views/production/bonus_visual_system.h"

#include "buildings/model/bonus_components.h"
#include "buildings/model/building_components.h"
#include "scene/views/production/bonus_multiplier_slot.h"
#include "scene/views/view_contracts.h"

namespace Client {

static void ShowWhetherBonusRuns(const Entity& building) {
    const auto sparkle = VisualContext::FirstOrDefaultView<VBuildingBonus>(building);
    if (!sparkle) return;
    // When one bonus ends while the other still runs, the sparkle stays.
    if (building.Has<CExtraProductionIncreaseMultiplier>() || building.Has<CProductionDurationDecrease>())
        sparkle->Play();
    else
        sparkle->Stop();
}

BonusProductionIncreaseVisualSystem::BonusProductionIncreaseVisualSystem(GameContext& game, VisualContext& visuals)
    : _withExtraIncome(game.AllOf<CBuilding, COpened, CLevelIncome, CExtraProductionIncreaseMultiplier>()),
      _withShortCycles(game.AllOf<CBuilding, COpened, CLevelIncome, CProductionDurationDecrease>()),
      _views(visuals.AllOf<VBuildingBonus>()) {}

void BonusProductionIncreaseVisualSystem::Subscribe() {
    OnAddedOrRemoved(_withExtraIncome, ShowWhetherBonusRuns);
    OnAddedOrRemoved(_withShortCycles, ShowWhetherBonusRuns);
    OnAdded(_views, [this] { Initialize(); });
}

void BonusProductionIncreaseVisualSystem::Initialize() {
    for (const Entity& building : _withExtraIncome) ShowWhetherBonusRuns(building);
    // A building with both bonuses comes up twice; Play leaves particles alone that already emit.
    for (const Entity& building : _withShortCycles) ShowWhetherBonusRuns(building);
}

} // namespace Client
