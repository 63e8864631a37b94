/*
 * Keeps the price popups of sectors and production buildings in step with their state. Each change
 * of a price, of availability, of the opened state or of a tap marker redoes all popups, since
 * whether one building shows its price can depend on others. Both kinds of building end in
 * ShowPopup, which writes to the view.
 */
#include "scene/views/buildings/opening/building_purchase_visual_system.h"

#include "base/log.h"
#include "buildings/model/children.h"
#include "economy/finance/prices/resource_prices.h"
#include "engine/text/texts.h"
#include "scene/views/buildings/opening/buy_popup_view.h"
#include "scene/views/visual_components.h"

namespace Client {

BuildingPurchaseVisualSystem::BuildingPurchaseVisualSystem(
    GameContext& game, VisualContext& visuals, const FinanceProcessor& finance)
    : _sectors(game.AllOf<CBuildingSectorType>()),
      _production(game.AllOf<CBuildingProdType>()),
      _forSale(game.AllOf<CBuilding, CPurchasePrice>()),
      _available(game.AllOf<CProdBuildingAvailableForPurchase>()),
      _opened(game.AllOf<COpened>()),
      _tapped(visuals.AllOf<VProdBuildingManualClickPopupShown>()),
      _finance(finance) {}

void BuildingPurchaseVisualSystem::Subscribe() {
    for (Group* group : {&_forSale, &_available, &_opened, &_tapped}) OnAddedOrRemoved(*group, [this] { UpdateAll(); });
}

void BuildingPurchaseVisualSystem::Initialize() {
    // The price label is text made by the finance processor, so it has to be built again in the
    // new language.
    _language = Engine::Texts::LanguageChanged.Subscribe([this] { UpdateAll(); });
    UpdateAll();
}

void BuildingPurchaseVisualSystem::UpdateAll() {
    UpdateSectors();
    for (const Entity& building : _production) UpdateProduction(building);
}

static bool IsTapped(const Entity& building) {
    return VisualContext::FirstOrDefaultEntity<VProdBuildingManualClickPopupShown>(building);
}

// Relies on the order of the group. If the first sector is open and the next two are closed, the
// second shows its popup and the third does not, unless it was tapped.
void BuildingPurchaseVisualSystem::UpdateSectors() {
    bool areAllBeforeOpen = true;
    for (const Entity& sector : _sectors) {
        ShowPopup(sector, areAllBeforeOpen || IsTapped(sector), sector.Has<CProdBuildingAvailableForPurchase>());
        // Updated after ShowPopup, so a closed sector holds back those behind it but not itself.
        areAllBeforeOpen = areAllBeforeOpen && sector.Has<COpened>();
    }
}

void BuildingPurchaseVisualSystem::UpdateProduction(const Entity& building) {
    const bool isAvailable = building.Has<CProdBuildingAvailableForPurchase>();
    ShowPopup(building, isAvailable || IsTapped(building) || IsCheapestOfItsKind(building), isAvailable);
}

// Among those that are out of reach. Of two with the same price the earlier one is.
bool BuildingPurchaseVisualSystem::IsCheapestOfItsKind(const Entity& building) const {
    // Stays null if no building qualifies, and the answer is then false. With prices 50, 30 and 30
    // the second building wins, because the comparison is strict.
    const Entity* cheapest = nullptr;
    for (const Entity& other : _production) {
        if (GetBuildingSlotDef(other)->Building() != GetBuildingSlotDef(building)->Building()) continue;
        if (other.Has<COpened>() || other.Has<CProdBuildingAvailableForPurchase>() || !other.Has<CPurchasePrice>())
            continue;
        if (!cheapest || CostOf(other.GetValue<CPurchasePrice>()) < CostOf(cheapest->GetValue<CPurchasePrice>()))
            cheapest = &other;
    }
    return cheapest == &building;
}

void BuildingPurchaseVisualSystem::ShowPopup(const Entity& building, bool isShown, bool canBuy) const {
    const auto popup = VisualContext::FirstOrDefaultView<VSectorBuildingPopupView>(building);
    if (!popup) return;
    // Comes before the price is read, so an open building needs none. A closed one without a price
    // is logged and its popup left as it was.
    if (building.Has<COpened>()) return popup->SetPopupActive(false);
    const PricePtr& price = building.GetValue<CPurchasePrice>();
    if (!price) return Log::Error("Cant find CPurchasePrice for entity {0}", building);
    popup->SetPrice(_finance.GetLabel(price));
    popup->SetInteractable(canBuy);
    popup->SetPopupActive(isShown);
}

} // namespace Client
