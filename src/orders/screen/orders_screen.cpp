/*
 * Runs the window of orders. OnShow creates a chapter for the manual and the special kind,
 * subscribes to clicks and to changes in the world, and draws at once. The listeners only mark a
 * chapter or the stock as changed, and LateTick redraws what is marked. A click starts a task that
 * finds the order by its kind, may wait for a payment, looks at the order again and then changes
 * its components. Chapters and tasks do not call each other: what a task changes reaches the
 * panels through the listeners.
 */
#include "orders/screen/orders_screen.h"

#include "base/log.h"
#include "buildings/model/children.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/finance/finance_helper.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "ecs/components/timer.h"
#include "ecs/entities/flag_hold.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "game/world/settings/global_consts.h"
#include "orders/logic/order_queries.h"
#include "orders/panels/panels_view_factory.h"
#include "scene/effects/scene_fx_controller.h"
#include "shop/bank/bank_screen.h"
#include "shop/chests/tooltip_model_factory.h"
#include "ui/tooltips/tooltip_manager.h"

namespace Client {

namespace {

// After a video the order may be another.
bool CheckStillOnOffer(const Entity* order, TradeOrderType type) {
    // A weak reference to a destroyed order arrives here as null, which has to be sorted out
    // before the state is read.
    if (!order) {
        Log::Error("Order type={0} not found", Enums::Name(type));
        return false;
    }
    const TradeOrderState state = order->GetValue<CTradeOrderState>();
    if (state != TradeOrderState::NotStarted)
        Log::Error("Order {0} invalid state={1} but required {2}", *order, Enums::Name(state), "NotStarted");
    return state == TradeOrderState::NotStarted;
}

} // namespace

OrdersScreen::OrdersScreen(GameContext& game, const IDbContext& configs, const PanelsViewFactory& panels,
    FinanceProcessor& finance, FinanceHelper& purchases, const GameTagsModel& tags, TooltipManager& tooltips,
    const TooltipModelFactory& tooltipModels, SceneFxController& effects)
    : _services{game, configs, panels, finance},
      _purchases(purchases),
      _tags(tags),
      _tooltips(tooltips),
      _tooltipModels(tooltipModels),
      _effects(effects),
      _orders(game.AllOf<CTradeOrder, CTradeOrderState>()) {}

// Showing

void OrdersScreen::OnShow() {
    // Determined once per showing and kept, so later redraws of the stock use the same list of
    // expected goods.
    _productionResources = _services.Panels.DetermineProductionResources();
    View().SetSpecialOrdersVisibility(_tags.Has(GameTags::TutorialCompleted));
    for (const TradeOrderType type : {TradeOrderType::Manual, TradeOrderType::Special}) {
        // The first type is the key, the second goes to the constructor of the mediator, which is
        // built in place.
        _chapters.try_emplace(type, type, View().Chapter(type), _services);
        ListenToChapter(type);
    }
    ListenToWorks();
    // A new chapter starts out marked as changed. With the stock marked as well, the call below
    // fills the whole window without waiting for a tick.
    _hasStockChanged = true;
    LateTick();
}

void OrdersScreen::LateTick() {
    // Before the first showing there are no chapters, and after closing the token is cancelled; in
    // both cases there is nothing to draw.
    if (_chapters.empty() || WhileShown().IsCancelled()) return;
    // Ten changes of the stock between two ticks cost one redraw. The chapters below are updated
    // at each tick regardless, because the cooldown runs without any event.
    if (std::exchange(_hasStockChanged, false))
        View().UpdateStoragePanel(_services.Panels.CreateStorageViewModel(_productionResources));
    for (auto& [type, chapter] : _chapters) chapter.Update();
}

void OrdersScreen::ListenToWorks() {
    GameContext& game = _services.Game;
    const auto changed = [this](const Entity& order, AnyComponent) { OrderChanged(order); };
    Listen(_orders.OnEntityAdded, changed);
    Listen(game.AllOf<CTradeOrder, COrderGeneratedVariants>().OnEntityAdded, changed);
    // ShowState passes over an order in transit, so the panel that follows the slide depends on
    // this event.
    Listen(game.AllOf<CTradeOrder, COrderTransitState>().OnEntityRemoved, changed);
    Listen(game.AllOf<CTradeOrder, CRequestOrderReward>().OnEntityAdded, changed);
    Listen(game.OnEntityWillBeDestroyed, [this](Entity& entity) { // a group would tell of it when it has lost its kind
        OrderChanged(entity);
        if (entity.Has<CRequestOrderProcessReward>()) PlayVfxTakeReward(GetOrderType(entity));
    });

    Listen(
        game.AllOf<CStorage, CStoredResources, CWeightCapacity>().OnEntityAdded, [this](Entity& storage, AnyComponent) {
            // Two sorts of storage count: the bays of the warehouse, and storages whose owner is a
            // trade building. The owner is looked up only for a storage that is no bay.
            const bool isBay = storage.Has<CWarehouseChildStorage>();
            if (!isBay && !storage.GetValue<COwner>()->Has<CBuildingTradeType>()) return;
            // Adds to the flag and does not overwrite it: after a bay has changed, a change in the
            // ship's hold leaves it true.
            _hasStockChanged |= isBay;
            for (auto& [type, chapter] : _chapters) chapter.GoodsChanged();
        });
}

// Only its own chapter shows it anew, or the other's cards would change places under the finger.
void OrdersScreen::OrderChanged(const Entity& order) {
    // Needed because the listener for destroyed entities passes on every entity, whether it is an
    // order or not.
    if (!order.Has<CTradeOrder>()) return;
    const auto chapter = _chapters.find(GetOrderType(order));
    if (chapter != _chapters.end()) chapter->second.OrderChanged();
}

// When its chest has been closed, the wind flies from where the reward was taken.
void OrdersScreen::PlayVfxTakeReward(TradeOrderType type) {
    const UIButton& button = View().Chapter(type).Progress().TakeReward();
    _effects.PlayFxAsync(GameResourceId::ActivityCurrency, {}, button.Tm()).Forget();
}

void OrdersScreen::ListenToChapter(TradeOrderType type) {
    const OrderChapterWidget& chapter = View().Chapter(type);
    Listen(chapter.Wait().AdsButton()->Click, [=, this] { SkipCooldownAsync(type, true).Forget(); });
    Listen(chapter.Wait().HardPayButton()->Click, [=, this] { SkipCooldownAsync(type, false).Forget(); });

    for (int index = 0; const auto& card : chapter.Cards()) {
        // Cards come by size, so card 0 stands for size 0. SlideOthersAwayAsync turns the size
        // back into the same index.
        const auto size = TradeOrderSize(index++);
        Listen(card->BtChoose()->Click, [=, this] { AcceptAsync(type, size).Forget(); });
        // The lambda holds its own copies of the card's reference, the type and the size, so they
        // outlast this loop.
        Listen(card->ChestClick(), [=, this] { ShowChestTooltip(type, size, card->TooltipAnchor()); });
    }

    const Engine::Ref<OrderProgressPanelWidget> progress = chapter.Progress();
    Listen(progress->MultiplyReward()->Click, [=, this] { MultipliedRewardAsync(type).Forget(); });
    Listen(progress->TakeReward().Click, [=, this] { TakeReward(type); });
    Listen(progress->ChestClick(), [=, this] { ShowChestTooltip(type, {}, progress->TooltipAnchor()); });
}

// What the player does. A price that is not paid ends each of these as a cancellation.

Task<> OrdersScreen::SkipCooldownAsync(TradeOrderType type, bool byVideo) {
    // The order can be destroyed during any wait below. The weak reference turns empty then, which
    // is why it is tested again before the timer is removed.
    const EntityWeakRef order = FindOrder(_orders, type);
    if (!order || !order->Has<CTimer>()) co_return;
    const TradeOrderDefinition& kind = *order->GetValue<CTradeOrder>();
    // Too little money leads to the bank and ends the attempt. Nothing is bought on the way back;
    // the player has to click again.
    if (!byVideo && !_services.Finance.IsEnough(kind.SkipPrice)) {
        co_await Screens().ShowAsync<BankScreen>({ShopType::Resources, BankScreen::Hard});
        co_return;
    }
    if (byVideo)
        co_await _services.Finance.ProcessAsync(kind.SkipAdsPrice);
    else
        co_await _purchases.ProcessAsync({kind.SkipPrice}, EmptyReward::Instance());
    // Reached only after the payment, since an unpaid price has left the task as a cancellation.
    if (order) order->Remove<CTimer>();
}

// The order is accepted before the cards slide, for the player who has watched a video for it may quit meanwhile.
Task<> OrdersScreen::AcceptAsync(TradeOrderType type, TradeOrderSize size) {
    // Taken before the video, so that it tells at the end whether the window was closed meanwhile.
    const CancellationToken shown = WhileShown();
    const EntityWeakRef order = FindOrder(_orders, type);
    const GeneratedOrderModel* variant = order ? order->GetValue<COrderGeneratedVariants>().Find(size) : nullptr;
    if (!variant || order->Has<COrderTransitState>()) co_return;

    if (CostsVideo(*order, *variant)) co_await _services.Finance.ProcessAsync(RewardedVideoPrice::Orders);
    // Also covers a second click during the video: whichever task comes later finds the order no
    // longer on offer.
    if (!CheckStillOnOffer(order, type)) co_return;
    order->Set<CChosenOrderVariant>(size);
    // The order is accepted by now, so a closed window costs just the slide. A special order has
    // no other cards to move.
    if (type == TradeOrderType::Manual && !shown.IsCancelled()) co_await SlideOthersAwayAsync(order, size);
}

Task<> OrdersScreen::SlideOthersAwayAsync(EntityWeakRef order, TradeOrderSize chosen) {
    Log::Info("CustomerClick index={0}", static_cast<int>(chosen));
    // Raised before the wait, so the next tick leaves the cards alone and AcceptAsync turns
    // further clicks away until the slide ends.
    const FlagHold<COrderTransitState> transit(order);
    co_await View()
        .Chapter(TradeOrderType::Manual)
        .Selection()
        ->PanelAnimationAsync(static_cast<int>(chosen), WhileShown());
}

// What the video has doubled stays so, even if the window has gone meanwhile.
Task<> OrdersScreen::MultipliedRewardAsync(TradeOrderType type) {
    const CancellationToken shown = WhileShown();
    const EntityWeakRef order = FindOrder(_orders, type);
    if (!order || order->Has<CRequestOrderReward>()) co_return;
    co_await _services.Finance.ProcessAsync(
        PricePtr(std::make_shared<RewardedVideoPrice>(order->GetValue<CTradeOrder>()->Id.Id())));
    // Two videos could have been started for one order. This test after the wait lets the first to
    // finish multiply the reward and stops the second from multiplying it again.
    if (!order || order->Has<COrderRewardMultiplied>()) co_return;

    auto [size, variant] = *GetFirstVariant(*order);
    for (RewardPtr& reward : variant.Rewards) reward = Multiply(reward, GlobalConsts::OrderRewardMultiply);
    // Stored under the same size, so the order keeps its one accepted variant, now with the larger
    // rewards. This has to come before TakeReward, which asks for the payout.
    order->Change<COrderGeneratedVariants>()->Value.Set(size, std::move(variant));
    order->Add<COrderRewardMultiplied>();
    // If the window was closed during the video, the larger reward stays with the order until the
    // player takes it.
    if (!shown.IsCancelled()) TakeReward(type);
}

void OrdersScreen::TakeReward(TradeOrderType type) {
    Entity* order = FindOrder(_orders, type);
    // The test for an earlier request makes a second click harmless, as the component is added
    // once.
    if (order && IsOrderActive(*order) && !order->Has<CRequestOrderReward>()) order->Add<CRequestOrderReward>();
}

// Without a size, of the accepted variant.
void OrdersScreen::ShowChestTooltip(
    TradeOrderType type, std::optional<TradeOrderSize> size, const Engine::Transform& anchor) {
    const Entity* order = FindOrder(_orders, type);
    // value_or works out its argument even when a size is given, so the first variant must be
    // known to exist in either case.
    if (!order || !GetFirstVariant(*order)) return;
    const auto* variant =
        order->GetValue<COrderGeneratedVariants>().Find(size.value_or(GetFirstVariant(*order)->first));
    // A variant that is gone or has no chest shows no tooltip.
    if (const auto chest = variant ? FindChest(*variant) : nullptr)
        _tooltips.ShowTooltip(_tooltipModels.CreateChestDescTooltip(*chest), anchor);
}

} // namespace Client
