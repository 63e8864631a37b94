#include "scene/views/buildings/opening/building_available_price_system.h"

#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/storage_components.h"
#include "scene/views/buildings/building_view_object.h"
#include "scene/views/visual_components.h"

namespace Client {

BuildingAvailablePriceSystem::BuildingAvailablePriceSystem(
    GameContext& game, VisualContext& visuals, FinanceModel& wallet, const FinanceProcessor& finance)
    : _forSale(game.GetGroup(Matcher().AllOf<CBuilding, CPurchasePrice>().NoneOf<COpened>())),
      _opened(game.AllOf<CBuilding, COpened>()),
      _views(visuals.AllOf<VBuildingPurchaseView>()),
      _wallet(wallet),
      _finance(finance) {}

void BuildingAvailablePriceSystem::Subscribe() {
    OnAdded(_opened, [this] { UpdateAll(); });
    OnAdded(_forSale, [this] { UpdateAll(); });
    OnAdded(_views, [this] { UpdateAll(); });
}

void BuildingAvailablePriceSystem::Initialize() {
    _coins = _wallet.AddResourceChanged(GameResourceId::SoftCurrency, [this](auto&&...) { UpdateAll(); });
    UpdateAll();
}

void BuildingAvailablePriceSystem::UpdateAll() {
    for (Entity& building : _forSale) Update(building);
}

static bool AreItsFeedersOpen(const Entity& building) {
    for (const Entity& storage : building.GetValue<CSourcesInput>()) {
        if (!storage.GetValue<COwner>()->Has<COpened>()) return false;
    }
    return true;
}

void BuildingAvailablePriceSystem::Update(Entity& building) {
    const bool isAvailable = _finance.IsEnough(building.GetValue<CPurchasePrice>()) && AreItsFeedersOpen(building);
    if (isAvailable != building.Has<CProdBuildingAvailableForPurchase>())
        building.SetFlag<CProdBuildingAvailableForPurchase>(isAvailable);
    for (const auto& view : VisualContext::EnumerateViewsFor<VBuildingPurchaseView>(building))
        view->SetAvailablePurchase(isAvailable);
}

} // namespace Client
