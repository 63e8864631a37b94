#include "scene/views/buildings/upgrading/upgrade_visual_systems.h"

#include "buildings/model/children.h"
#include "buildings/model/manager_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "economy/finance/prices/resource_prices.h"
#include "game/saving/tutorial_components.h"
#include "scene/views/buildings/building_view_object.h"
#include "scene/views/buildings/upgrading/building_markers.h"

namespace Client {

BuildingUpgradeAvailableVisualSystem::BuildingUpgradeAvailableVisualSystem(
    GameContext& game, VisualContext& visuals, FinanceModel& wallet, const FinanceProcessor& finance)
    : _game(game),
      _buildings(game.AllOf<CBuilding, COpened, CBuildingUpgradePrice, CBuildingTimeUpgradePrice>()),
      _managers(game.AllOf<CManagerLevel>()),
      _setTraps(game.AllOf<CGPoint, COpened>()),
      _lessons(game.AllOf<CActiveTutorialStep>()),
      _views(visuals.AllOf<VBuildingUpgradeView>()),
      _wallet(wallet),
      _finance(finance) {}

void BuildingUpgradeAvailableVisualSystem::Subscribe() {
    for (Group* group : {&_managers, &_buildings, &_setTraps, &_views}) OnAdded(*group, [this] { UpdateAll(); });
    OnAddedOrRemoved(_lessons, [this] { UpdateAll(); });
}

void BuildingUpgradeAvailableVisualSystem::Initialize() {
    _coins = _wallet.AddResourceChanged(GameResourceId::SoftCurrency, [this](auto&&...) { UpdateAll(); });
    UpdateAll();
}

void BuildingUpgradeAvailableVisualSystem::UpdateAll() {
    for (const Entity& building : _buildings) {
        const Entity* trap = GetChildToBuy(ChildType::GPoint, building);
        for (const auto& marker : VisualContext::EnumerateViewsFor<VBuildingUpgradeView>(building)) {
            marker->SetAvailableUpgrade(building.Has<CBuildingSectorType>()
                                            ? CanBuyTrap(trap)
                                            : CanBuyLevel(_game, _finance, BuildingUpgradeType::Income, building) ||
                                                  CanBuyLevel(_game, _finance, BuildingUpgradeType::Time, building));
            marker->SetFree(trap && CostOf(trap->GetValue<CPurchasePrice>()) == 0);
        }
    }
}

// During a lesson its sign would look like a button, and not answer.
bool BuildingUpgradeAvailableVisualSystem::CanBuyTrap(const Entity* trap) const {
    return trap && _lessons.IsEmpty() && _finance.IsEnough(trap->GetValue<CPurchasePrice>());
}

BuildingUpgradeBoughtVisualSystem::BuildingUpgradeBoughtVisualSystem(GameContext& game)
    : _incomeLevels(game.AllOf<CBuildingProdType, CLevelIncome>()),
      _timeLevels(game.AllOf<CBuildingProdType, CLevelTime>()) {}

void BuildingUpgradeBoughtVisualSystem::Subscribe() {
    OnAdded(_incomeLevels, [](Entity& building) {
        for (const auto& view : VisualContext::EnumerateViewsFor<VBuildingUpgradeBoughtView>(building))
            view->PlayUpgradeIncomeEffects();
    });
    OnAdded(_timeLevels, [](Entity& building) {
        for (const auto& view : VisualContext::EnumerateViewsFor<VBuildingUpgradeBoughtView>(building))
            view->PlayUpgradeTimeEffects();
    });
}

} // namespace Client
