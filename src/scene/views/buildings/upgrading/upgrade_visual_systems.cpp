/*
 * Two systems drive the upgrade effects on buildings. The first recomputes all markers at once
 * whenever a watched group reports an addition or the soft currency changes, asking CanRise once
 * per building and passing the answer to each of its markers. The second compares and stores
 * nothing: an income or time level that is added goes straight to the matching effect on the
 * building's views.
 */
#include "scene/views/buildings/upgrading/upgrade_visual_systems.h"

#include "buildings/model/manager_components.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "scene/views/buildings/building_view_object.h"
#include "scene/views/buildings/upgrading/building_markers.h"

namespace Client {

BuildingUpgradeAvailableVisualSystem::BuildingUpgradeAvailableVisualSystem(
    GameContext& game, VisualContext& visuals, FinanceModel& wallet, const FinanceProcessor& finance)
    : _game(game),
      _buildings(game.AllOf<CBuilding, COpened, CBuildingUpgradePrice, CBuildingTimeUpgradePrice>()),
      _managers(game.AllOf<CManagerLevel>()),
      _views(visuals.AllOf<VBuildingUpgradeView>()),
      _wallet(wallet),
      _finance(finance) {}

void BuildingUpgradeAvailableVisualSystem::Subscribe() {
    for (Group* group : {&_managers, &_buildings, &_views}) OnAdded(*group, [this] { UpdateAll(); });
}

void BuildingUpgradeAvailableVisualSystem::Initialize() {
    // The callback uses this system, so the subscription is kept in _coins and dropped in
    // TearDown.
    _coins = _wallet.AddResourceChanged(GameResourceId::SoftCurrency, [this](auto&&...) { UpdateAll(); });
    // The markers have to be right before the first change arrives.
    UpdateAll();
}

void BuildingUpgradeAvailableVisualSystem::UpdateAll() {
    for (const Entity& building : _buildings) {
        const bool canRise = CanRise(building);
        for (const auto& marker : VisualContext::EnumerateViewsFor<VBuildingUpgradeView>(building))
            marker->SetAvailableUpgrade(canRise);
    }
}

bool BuildingUpgradeAvailableVisualSystem::CanRise(const Entity& building) const {
    using enum BuildingUpgradeType;
    // The next level is tested first, so no price is compared for a sector that has none left.
    if (building.Has<CBuildingSectorType>())
        return HasNextLevel(Time, building) && _finance.IsEnough(GetUpgradePrice(Time, building));
    // Either kind is enough: a building whose income level is too dear is still marked if its time
    // level can be bought.
    return CanBuyLevel(_game, _finance, Income, building) || CanBuyLevel(_game, _finance, Time, building);
}

BuildingUpgradeBoughtVisualSystem::BuildingUpgradeBoughtVisualSystem(GameContext& game)
    : _incomeLevels(game.AllOf<CBuildingProdType, CLevelIncome>()),
      _timeLevels(game.AllOf<CBuildingProdType, CLevelTime>()) {}

void BuildingUpgradeBoughtVisualSystem::Subscribe() {
    // The group also asks for CBuildingProdType, so a level on a building without it plays
    // nothing.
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
