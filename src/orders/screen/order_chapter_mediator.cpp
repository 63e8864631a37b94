/*
 * Chooses and fills the panel for the order of one kind. Events do no more than set flags; the
 * next Update finds the order afresh and either has ShowState pick a panel by the order's state
 * or, in a cooldown, renews just the time. Each panel method brings its own panel forward, fills
 * it from a view model of the factory and sets the prices on its buttons. _shownSeconds remembers
 * the time on display, so that the text changes once a second and not at each Update.
 */
#include "orders/screen/order_chapter_mediator.h"

#include "buildings/model/building_queries.h"
#include "buildings/model/children.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/finance/finance_processor.h"
#include "ecs/components/timer.h"
#include "framework/text/localization_helper.h"
#include "game/world/settings/global_consts_definition.h"
#include "orders/logic/order_queries.h"
#include "orders/panels/panels_view_factory.h"

#include <cmath>

namespace Client {

using LocalizationHelper::GetTranslation;

namespace {

// Rounds up: 4.2 seconds left read as 5, and the last part of a second as 1 and not 0. Whole
// numbers also make the comparison in Update exact.
float WholeSecondsLeft(const Entity& order) { return std::ceil(ToStorage(order.Get<CTimer>()).Current); }

// A kind of order without this price has the button hidden.
void OfferSkip(PurchaseButtonMediator& button, const PricePtr& price, PurchaseButtonMediator::Options options = {}) {
    if (price) button.SetupButton(price, std::move(options));
    button.SetActive(price != nullptr);
}

} // namespace

OrderChapterMediator::OrderChapterMediator(TradeOrderType type, OrderChapterWidget& view, const Services& services)
    : _type(type),
      _view(view),
      _services(services),
      _orders(services.Game.AllOf<CTradeOrder, CTradeOrderState>()),
      _skipByVideo(services.Finance, view.Wait().AdsButton(), services.Game),
      _skipByPrice(services.Finance, view.Wait().HardPayButton(), services.Game),
      _multiply(services.Finance, view.Progress().MultiplyReward(), services.Game) {
    // Cards come by size, so the place of a mediator in _accept is also the size it sells. Adding
    // to the end of a deque does not move the mediators already in it.
    for (const auto& card : view.Cards()) _accept.emplace_back(services.Finance, card->BtChoose(), services.Game);
}

// Goods come all the time, and only two of the panels show them.
void OrderChapterMediator::Update() {
    const Entity* order = FindOrder(_orders, _type);
    // No order counts as waiting for goods, so that new goods renew the shortage message in that
    // case too.
    const TradeOrderState state = order ? order->GetValue<CTradeOrderState>() : TradeOrderState::WaitForResources;
    const bool showsGoods = state == TradeOrderState::WaitForResources || state == TradeOrderState::Collecting;
    const bool isStale = _hasOrderChanged || (_haveGoodsChanged && showsGoods);
    // Cleared before anything is shown, so a change raised during the showing stays for the next
    // Update. A change of goods in another state is dropped here, as the panel of that state shows
    // none.
    _hasOrderChanged = _haveGoodsChanged = false;

    if (isStale)
        ShowState(order);
    else if (state == TradeOrderState::Cooldown && WholeSecondsLeft(*order) != _shownSeconds)
        ShowTimeLeft(*order);
}

void OrderChapterMediator::ShowState(const Entity* order) {
    if (!order) return ShowWaitResources(false);
    // Leaves the cards in place while they slide. The change flag is used up by now, so the end of
    // the transit must raise OrderChanged again, or the progress would not appear.
    if (order->Has<COrderTransitState>()) return;
    switch (order->GetValue<CTradeOrderState>()) {
    case TradeOrderState::Cooldown: return ShowWait(*order);
    case TradeOrderState::WaitForResources: return ShowWaitResources(true);
    case TradeOrderState::NotStarted:
    case TradeOrderState::BlockedForAWhile: return ShowOffers(*order);
    case TradeOrderState::Queued:
    case TradeOrderState::Collecting:
    case TradeOrderState::RewardNotReceived: return ShowProgress(*order);
    }
}

// Waiting

void OrderChapterMediator::ShowWait(const Entity& order) {
    const TradeOrderDefinition& kind = *order.GetValue<CTradeOrder>();
    _view->ShowOnly(&_view->Wait());
    OfferSkip(_skipByVideo, kind.SkipAdsPrice);
    // The button has to take clicks from a player who cannot pay, because SkipCooldownAsync then
    // opens the bank.
    OfferSkip(_skipByPrice, kind.SkipPrice, {.AutoInteractableMode = false}); // to the shop
    ShowTimeLeft(order);
}

void OrderChapterMediator::ShowTimeLeft(const Entity& order) {
    _shownSeconds = WholeSecondsLeft(order);
    _view->Wait().SetInfo(_services.Panels.CreateWaitOrderPanelViewModel(order));
}

void OrderChapterMediator::ShowWaitResources(bool hasOrder) {
    const auto& consts = *_services.Configs.Unique<GlobalConstsDefinition>();
    // With enough in stock there is nothing to complain of, and no panel is shown until the order
    // moves on.
    const bool isShort = !IsEnoughStock(GetWarehouse(_services.Game), consts);
    _view->ShowOnly(isShort ? &_view->WaitResources() : nullptr);
    _view->WaitResources().SetInfo(
        GetTranslation(hasOrder ? "Window/Order/NotEnoughForGetOrder" : "Window/Order/NotEnoughForCooldownOrder",
            consts.MinResourcesForOrder));
}

// Offers

void OrderChapterMediator::ShowOffers(const Entity& order) {
    // The state can be set before the variants are there. The old panel then stays, and the screen
    // reports a change once COrderGeneratedVariants is added.
    if (!GetFirstVariant(order)) return;

    const OrderVariants& variants = order.GetValue<COrderGeneratedVariants>();
    for (int index = 0; PurchaseButtonMediator & button : _accept) {
        // The position of the button is the size of the offer. A size without a variant gets the
        // plain label, so no price from an earlier offer stays on it.
        const GeneratedOrderModel* variant = variants.Find(TradeOrderSize(index++));
        if (variant && CostsVideo(order, *variant))
            button.SetupButton(RewardedVideoPrice::Orders);
        else
            button.SetupButton(GetTranslation("Window/Order/AcceptOrder"));
    }

    // A chapter has either a selection of cards or the single special panel, and the branch
    // follows the view and not the order.
    if (const auto selection = _view->Selection()) {
        _view->ShowOnly(&*selection);
        selection->Show(_services.Panels.CreateSelectionOrderPanelViewModel(order));
    } else {
        const SpecialOrderPanelViewModel model = _services.Panels.CreateSpecialOrderPanelViewModel(order);
        _view->ShowOnly(&*_view->Special());
        _view->Special()->SetInfo(model.Offer, model.OrderState);
    }
}

// The delivery

void OrderChapterMediator::ShowProgress(const Entity& order) {
    const auto model = _services.Panels.CreateOrderProgressPanelViewModel(order, Hold());
    _multiply.SetupButton(RewardedVideoPrice::Orders, {.Label = GetTranslation("Window/Order/MuiltipliedReward")});
    // Once the reward has been requested the panel goes away, so that it cannot be taken or
    // multiplied again from there.
    _view->ShowOnly(model && !order.Has<CRequestOrderReward>() ? &_view->Progress() : nullptr);
    if (model) _view->Progress().SetInfo(*model);
}

// Returns a reference, so a missing ship or hold ends in an exception. ShowProgress calls this
// before it knows whether there are variants, so both must exist in each state that leads there.
const Entity& OrderChapterMediator::Hold() const {
    const Entity* ship = GetTradeBuilding(_services.Game);
    if (!ship) throw InvalidOperationError("Trade storage not found");
    if (const Entity* hold = ship->GetValue<CChildStorages>().First()) return *hold;
    throw InvalidOperationError(Text::Format(
        "Child storage not found in TradeStorageBuilding. Storage CreationIndex = {0}", ship->CreationIndex()));
}

} // namespace Client
