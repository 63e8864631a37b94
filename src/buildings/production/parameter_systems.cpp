/*
 * Ties recalculation to the coming and going of components, so that no system here has work to do
 * on each frame. Levels and manager multipliers refresh one building, while bonuses refresh the
 * earning ones together. Settling a bonus can add or remove CProductionIncrease, which
 * BuildingParametersSystem watches in turn.
 */
#include "buildings/production/parameter_systems.h"

#include "buildings/model/bonus_components.h"
#include "buildings/model/building_components.h"
#include "buildings/model/production_components.h"
#include "buildings/production/buildings_param_controller.h"
#include "buildings/production/cycle_timers.h"
#include "buildings/production/missing_links.h"
#include "buildings/production/production_increase.h"

namespace Client {

void BuildingParametersSystem::Subscribe() {
    const Matcher grown =
        Matcher()
            .AllOf<CBuilding>()
            .AnyOf<CLevelIncome, CLevelTime, CLevelWarehouseCapacity, CLevelTransporterUpgrade, CManagerMultiplier>();
    OnAdded(_game.GetGroup(grown), [this](Entity& building) { _parameters.UpdateParameters(building); });

    const auto updateAll = [this] {
        // Buildings without CLevelIncome are passed over here; Initialize and their own level
        // changes still reach them.
        for (Entity& building : _game.AllOf<CBuilding, CLevelIncome>()) _parameters.UpdateParameters(building);
    };
    OnAddedOrRemoved(_game.AnyOf<CBoosterMultiplier, CDoubleIncomePurchased, CProductionBonus>(), updateAll);
    OnAddedOrRemoved(_game.AllOf<CProductionIncrease>(), updateAll);
    OnAddedOrRemoved(_game.AllOf<CProductionDurationDecrease>(), updateAll);
}

// The ship is among them: without its room, an order that was being loaded would count as complete.
void BuildingParametersSystem::Initialize() {
    for (Entity& building : _game.AllOf<CBuilding>()) {
        ReportMissingLinks(building);
        _parameters.UpdateParameters(building);
    }
}

BuildingSummaryIncomeUpdateSystem::BuildingSummaryIncomeUpdateSystem(GameContext& game)
    : _game(game), _earning(game.AllOf<CBuilding, CIncomePerSec, COpened>()) {}

void BuildingSummaryIncomeUpdateSystem::Subscribe() {
    OnAddedOrRemoved(_earning, [this] { SumUp(); });
}

void BuildingSummaryIncomeUpdateSystem::SumUp() {
    // Summed from zero each time, so a building that has left the group drops out with no
    // subtraction: 10, 20 and 5 give 35, and 30 once the last is gone.
    double total = 0, plain = 0;
    for (const Entity& building : _earning) {
        plain += building.GetValue<CIncomePerSecIgnoreAllBonuses>();
        total += GetIncomePerSecond(building);
    }
    _game.Set<CSummaryIncomePerSec>(total);
    _game.Set<CSummaryIncomePerSecIgnoreBonus>(plain);
}

void BonusProductionIncreaseResolveSystem::Subscribe() {
    OnAddedOrRemoved(_game.AllOf<CProductionBonus>(), [this] { Resolve(); });
}

void BonusProductionIncreaseResolveSystem::Resolve() {
    // SettleProductionIncrease divides by this multiplier, so it must be above 0.
    if (GetProductionBonusMultiplier(_game) <= 0) return;
    // Only buildings that already have both components are settled; this gives no building its
    // first CProductionIncrease.
    for (Entity& building : _game.AllOf<CProductionIncrease, CExtraProductionIncreaseMultiplier>())
        SettleProductionIncrease(_game, building);
}

void ProductionCycleReduceSystem::Subscribe() {
    // Both functions read CCycleProdDurationScaled when called, so it must hold the new length by
    // then. A sector passes it on to its traps, a production building to its own timer.
    OnAdded(_game.AllOf<CBuildingSectorType, COpened, CLevelTime>(), FitTrapTimers);
    OnAdded(_game.AllOf<CBuildingProdType, COpened, CLevelTime>(), FitCycleTimer);
}

} // namespace Client
