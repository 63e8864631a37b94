/*
 * Matches the buttons in _shown to the items that the bank reports as visible. UpdateAllItems
 * compares the two when the panel is shown, after a purchase and when the tags change, and in
 * between Tick refreshes the time on the buttons. The subscriptions last from ShowAsync until
 * HideAsync or Dispose. A button leaves through RemoveItems, which hands it back to the factory.
 */
#include "shop/offers/panel/offers_panel_mediator.h"

#include "economy/catalogue/bank_item_controller.h"
#include "economy/catalogue/filters/marker_filters.h"
#include "economy/catalogue/filters/player_filters.h"
#include "framework/helpers/ui_extensions.h"
#include "framework/state/game_tags_model.h"
#include "framework/text/time_extensions.h"
#include "game/world/game_tags.h"
#include "shop/offers/panel/offer_item_view_factory.h"
#include "ui/screens/screen_manager.h"
#include "ui/views/view_manager.h"

#include <algorithm>

namespace Client {

Task<> OffersPanelMediator::ShowAsync() {
    _view = _screens.Views().Find<OffersPanelView>();
    UpdateAllItems();
    _itemPurchased = _bank.ItemPurchased.Subscribe([this](const BankItemDefinition&) { UpdateAllItems(); });
    _tagsChanged = _tags.TagsChanged.Subscribe([this] { UpdateAllItems(); });
    return _view->ShowAsync();
}

Task<> OffersPanelMediator::HideAsync() {
    // Comes first, so that a purchase made while the view is hiding adds no button.
    Clear();
    return _view->HideAsync();
}

void OffersPanelMediator::Tick() {
    if (_everySecond.HasPassed()) UpdateItemsWithDuration();
}

void OffersPanelMediator::Clear() {
    _itemPurchased.End();
    _tagsChanged.End();
    RemoveItems([](const BankItemDefinition*) { return true; });
}

// The buttons

void OffersPanelMediator::UpdateAllItems() {
    std::vector<const BankItemDefinition*> missing;
    if (_tags.Has(GameTags::Visibility::Offers)) missing = _bank.GetVisibleItems<ShowInOfferPanelViewFilter>(false);
    // The erase answers and edits at once. With A and B shown and B and C visible, A gives 0 and
    // goes, B gives 1 and stays, and missing is left with C.
    RemoveItems([&](const BankItemDefinition* item) { return std::erase(missing, item) == 0; });
    for (const BankItemDefinition* item : missing) AddItem(item);
    UpdateItemsWithDuration();
    if (missing.empty()) return;

    // Moving each to the end in turn leaves the siblings in the order of _shown, wherever a new
    // button was put.
    for (const OfferItemInstance& shown : _shown) shown.View->Tm().SetAsLastSibling();
    UIExtensions::RecursiveUpdateLayout(_view->Root());
}

void OffersPanelMediator::AddItem(const BankItemDefinition* item) {
    const Engine::Ref<OfferItemWidget> button = _factory.CreateView(*item, _view->Root());
    if (!button) return;
    // Relies on _shown being sorted by Order. A new 2 among 1, 2, 3 goes in before the 3, so equal
    // ones keep the order in which they came.
    const auto place = std::ranges::upper_bound(
        _shown, item->Offer->Order, {}, [](const OfferItemInstance& shown) { return shown.Definition->Offer->Order; });
    _shown.insert(place, {item, button, button->Click().Subscribe([this, item] { Open(item); })});
}

template <class Test> void OffersPanelMediator::RemoveItems(Test isGone) {
    std::erase_if(_shown, [&](const OfferItemInstance& shown) {
        if (!isGone(shown.Definition)) return false;
        OfferItemViewFactory::DestroyView(shown.View);
        return true;
    });
}

void OffersPanelMediator::UpdateItemsWithDuration() {
    // Puts the next refresh by Tick a whole interval after this one, whoever called it.
    _everySecond.Restart();
    RemoveItems([this](const BankItemDefinition* item) {
        return item->Has<OneTimePurchaseViewFilter>() && item->Has<IViewFilterHasDuration>() &&
               !_bank.CanPurchase(item) && _bank.GetRemainTimeSec(item) <= 0;
    });
    for (const OfferItemInstance& shown : _shown) {
        if (!shown.Definition->Has<IViewFilterHasDuration>()) continue;
        const float remainSec = _bank.GetRemainTimeSec(shown.Definition);
        // An item whose time is over but which can still be bought keeps its button without a
        // timer.
        if (remainSec <= 0 && _bank.CanPurchase(shown.Definition))
            shown.View->SetTimerActive(false);
        else
            shown.View->SetTimer(ToShortLocalizedTime(remainSec));
    }
}

// A tap does nothing for an item that has no window and cannot be bought.
void OffersPanelMediator::Open(const BankItemDefinition* item) {
    if (_bank.GetWindow(item))
        _bank.ShowDescriptionWindowAsync(item, RootWindow).Forget();
    else if (_bank.CanPurchase(item))
        _bank.BuyItemAsync(item, {}, {.ScreenType = RootWindow}).Forget();
}

} // namespace Client
