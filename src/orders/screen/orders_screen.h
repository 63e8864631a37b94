/*
 * Gives the window of the orders its logic: it shows an OrdersView, reacts to the player's buttons
 * and answers the tutorial's questions about them. Showing and hiding the window bounds the work,
 * since the chapters, one mediator for each kind of order at most, are dropped on hiding. What the
 * player does runs in tasks that name the order by its type, not by a held entity, except for the
 * slide of the other cards, which takes a weak reference.
 */
#pragma once

#include "game/missions/timed_window.h"
#include "orders/screen/order_chapter_mediator.h"
#include "scene/views/buildings/building_windows.h"
#include "ui/screens/analytics_screen_name.h"
#include "ui/screens/ui_window.h"

#include <map>

namespace Vantor {
class GameTagsModel;
class TooltipManager;
} // namespace Vantor

namespace Client {

class FinanceHelper;
class SceneFxController;
class TooltipModelFactory;

// Where the player skips the wait for an order, accepts it and takes its reward. All that it does is pay, and put
// components on the order; the TradeOrdersSystem does the rest.
class OrdersScreen : public UIWindow<OrdersView>,
                     public IOrdersScreen,
                     public ITimedWindow,
                     public ITutorialObject,
                     public IAnalyticsScreenName,
                     public ILateTickable {
public:
    OrdersScreen(GameContext& game, const IDbContext& configs, const PanelsViewFactory& panels,
        FinanceProcessor& finance, FinanceHelper& purchases, const GameTagsModel& tags, TooltipManager& tooltips,
        const TooltipModelFactory& tooltipModels, SceneFxController& effects);

    std::string ScreenName() const override { return "OrdersScreen"; }
    // The number that comes with the anchor is ignored. The answer is null while the panel that
    // holds the button is hidden, so a caller must check it.
    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int>) const override {
        return View().GetButtonTransform(anchor);
    }
    void LateTick() override;

private:
    void OnShow() override;
    // Clearing the map destroys the mediators, so no reference to one may be kept past the closing
    // of the window.
    void OnHide() override { _chapters.clear(); }
    void ListenToWorks();
    void ListenToChapter(TradeOrderType type);
    void OrderChanged(const Entity& order);
    void PlayVfxTakeReward(TradeOrderType type);

    // What the player does
    Task<> SkipCooldownAsync(TradeOrderType type, bool byVideo);
    Task<> AcceptAsync(TradeOrderType type, TradeOrderSize size);
    Task<> SlideOthersAwayAsync(EntityWeakRef order, TradeOrderSize chosen);
    Task<> MultipliedRewardAsync(TradeOrderType type);
    void TakeReward(TradeOrderType type);
    void ShowChestTooltip(TradeOrderType type, std::optional<TradeOrderSize> size, const Engine::Transform& anchor);

    const OrderChapterMediator::Services _services;
    // The screen holds plain references from here to the effects and the orders, and owns none of
    // them: they must outlive it.
    FinanceHelper& _purchases;
    const GameTagsModel& _tags;
    TooltipManager& _tooltips;
    const TooltipModelFactory& _tooltipModels;
    SceneFxController& _effects;
    Group& _orders;

    std::map<TradeOrderType, OrderChapterMediator> _chapters; // while it is open
    std::vector<DbEntityId> _productionResources;
    bool _hasStockChanged = false;
};

} // namespace Client
