/*
 * Keeps up to date the components that follow from managers' levels and cards. Each system does
 * its work once at Initialize and again when a group that it subscribed to reports a change, so
 * the results can be read from components at any time. The first and the last write to buildings,
 * the one between to the managers themselves and to a flag of the whole game context.
 */
#include "buildings/managers/manager_systems.h"

#include "buildings/managers/manager_queries.h"
#include "buildings/model/building_components.h"
#include "buildings/production/buildings_param_controller.h"
#include "economy/finance/prices/resource_prices.h"

namespace Client {

// Multipliers

void BuildingApplyMultiplierManagerSystem::Subscribe() {
    OnAdded(_game.AllOf<CManager, CManagerLevel>(), [this] { Process(); });
    // Automation can be taken away as well as given, so here removal counts too.
    OnAddedOrRemoved(_game.AllOf<CAutomation>(), [this] { Process(); });
}

void BuildingApplyMultiplierManagerSystem::Process() {
    for (Entity& building : _game.AllOf<CBuilding>()) {
        building.Set<CManagerMultiplier>(static_cast<float>(_parameters.CalcBuildingMultiplier(building)));
        // The multiplier is written on every pass, but the price only where there is none: later
        // passes leave it as it was first calculated.
        if (!building.Has<CAutomationManagerPrice>()) {
            const double coins = _parameters.CalcLvlStartupManagerPrice(building);
            building.Set<CAutomationManagerPrice>(GameResourcePrice::Soft(coins));
        }
    }
}

// Missing cards

MissingManagerCardsTillForMaxLevelSystem::MissingManagerCardsTillForMaxLevelSystem(GameContext& game)
    : _game(game), _managers(game.AllOf<CManager, CCardCount, CManagerLevel>()) {}

void MissingManagerCardsTillForMaxLevelSystem::Subscribe() {
    OnAdded(_managers, [this] { Process(); });
}

void MissingManagerCardsTillForMaxLevelSystem::Process() {
    bool isAnyMissing = false;
    for (Entity& manager : _managers) {
        const int missing = MissingCards(manager);
        manager.Set<CMissingCardCountTillForMaxLevel>(missing);
        isAnyMissing |= missing > 0;
    }
    // The flag goes both ways, and is set as well when there are no managers, since then nobody
    // lacks a card.
    _game.SetFlag<CAllManagerMaxLevel>(!isAnyMissing);
}

// Hired managers

ManagersPurchasedSystem::ManagersPurchasedSystem(GameContext& game)
    : _game(game), _managers(game.AllOf<CManager, CManagerLevel>()) {}

void ManagersPurchasedSystem::Subscribe() {
    OnAdded(_managers, [this](Entity& manager) { Process(manager); });
}

void ManagersPurchasedSystem::Initialize() {
    for (const Entity& manager : _managers) Process(manager);
}

void ManagersPurchasedSystem::Process(const Entity& manager) {
    Entity* building = GetSlotForManager(_game, manager);
    // Null for a manager whose building is not in this mission. The mark is only added here, never
    // taken away, and one hired manager is enough for it.
    if (building && manager.GetValue<CManagerLevel>() > 0) building->Add<CManagerPurchased>();
}

} // namespace Client
