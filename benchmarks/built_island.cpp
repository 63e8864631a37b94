/*
 * Brings a mission into a fully bought state, so that benchmarks can run a busy island.
 * BuyEverything fills the purse and then goes over the buildings and managers. BuildThirdIsland
 * starts the game and changes the mission before that, since the buying works on the entities that
 * the context holds at that moment.
 */
#include "built_island.h"

#include "buildings/model/children.h"
#include "buildings/model/manager_components.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/finance/finance_model.h"
#include "framework/helpers/math_extensions.h"
#include "game/works/mission_slot_definition.h"

using namespace Client;

namespace {

void BuildUp(Entity& building) {
    constexpr int levels = 1000; // they end with the last one
    auto& upgrades = Service<BuildingUpgradeProcessor>();
    // Ends when GetChildToBuy finds nothing more, so it relies on every purchase going through.
    const auto buyAll = [&](ChildType type) {
        while (GetChildToBuy(type, building)) upgrades.PurchaseCheapestChild(type, building);
    };
    upgrades.OpenBuilding(building);
    const BuildingDefinition& kind = *GetBuildingSlotDef(building)->Building();
    if (kind.Type == BuildingType::Production) upgrades.AddUpgrades(BuildingUpgradeType::Income, building, levels);
    if (kind.Type == BuildingType::Sector) buyAll(ChildType::GPoint);
    if (kind.IsCarrier()) buyAll(ChildType::Transporter);
}

} // namespace

void BuyEverything() {
    // Comes before the loops, as the purchases in BuildUp need the money.
    Service<FinanceModel>().Set(GameResourceId::SoftCurrency, ToBigInteger(1e30));
    auto& works = Service<GameContext>();
    for (Entity& building : works.AllOf<CBuilding>()) BuildUp(building);
    for (Entity& manager : works.AllOf<CManager>()) manager.Set<CManagerLevel>(1);
}

void BuildThirdIsland(RunningGame& game) {
    game.StopDrawing();
    game.Start();
    game.RunUntil(Service<MissionChangeController>().ChangeMissionAsync(DbEntityId("3")));
    BuyEverything();
    game.Play(120);
}
