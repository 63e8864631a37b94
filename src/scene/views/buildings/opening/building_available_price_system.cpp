/*
 * Recomputes for every unopened building with a price whether it can be bought. Changes in the
 * groups of buildings, traps and purchase views, and in the soft currency, all lead to UpdateAll.
 * The result goes into a flag on the entity, which BuildingPurchaseVisualSystem watches, and
 * straight to the views.
 */
#include "scene/views/buildings/opening/building_available_price_system.h"

#include "buildings/model/building_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "scene/views/buildings/building_view_object.h"
#include "scene/views/visual_components.h"

namespace Client {

BuildingAvailablePriceSystem::BuildingAvailablePriceSystem(
    GameContext& game, VisualContext& visuals, FinanceModel& wallet, const FinanceProcessor& finance)
    : _game(game),
      _forSale(game.GetGroup(Matcher().AllOf<CBuilding, CPurchasePrice>().NoneOf<COpened>())),
      _opened(game.AllOf<CBuilding, COpened>()),
      _setTraps(game.AllOf<CGPoint, COpened>()),
      _views(visuals.AllOf<VBuildingPurchaseView>()),
      _wallet(wallet),
      _finance(finance) {}

void BuildingAvailablePriceSystem::Subscribe() {
    for (Group* group : {&_opened, &_setTraps, &_forSale, &_views}) OnAdded(*group, [this] { UpdateAll(); });
}

void BuildingAvailablePriceSystem::Initialize() {
    _coins = _wallet.AddResourceChanged(GameResourceId::SoftCurrency, [this](auto&&...) { UpdateAll(); });
    UpdateAll();
}

void BuildingAvailablePriceSystem::UpdateAll() {
    for (Entity& building : _forSale) Update(building);
}

void BuildingAvailablePriceSystem::Update(Entity& building) {
    const bool isAvailable = _finance.IsEnough(building.GetValue<CPurchasePrice>()) && IsItsTurn(_game, building);
    // The flag is written only when it changes, so its watchers are not woken for nothing. The
    // views are told each time, because one that has just been added knows nothing yet, even if
    // the flag stays the same.
    if (isAvailable != building.Has<CProdBuildingAvailableForPurchase>())
        building.SetFlag<CProdBuildingAvailableForPurchase>(isAvailable);
    for (const auto& view : VisualContext::EnumerateViewsFor<VBuildingPurchaseView>(building))
        view->SetAvailablePurchase(isAvailable);
}

} // namespace Client
