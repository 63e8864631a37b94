/*
 * Watches order components in the game context and reports two moments of an order, acceptance and
 * the claim of its reward. Both handlers hand a status and the order's size to LogOrder.
 */
#include "services/reports/progress/order_listener.h"

#include "analytics/analytics_manager.h"
#include "analytics/event_names.h"
#include "ecs/contexts/game_context.h"
#include "orders/components.h"
#include "orders/logic/order_queries.h"
#include "services/reports/whereabouts.h"

namespace Client {

AnalyticsOrderListener::AnalyticsOrderListener(
    const AnalyticsManager& analytics, const Whereabouts& now, GameContext& game)
    : _analytics(analytics), _now(now) {
    // Listens for updates of the component, not for its first appearance.
    _accepted = game.AllOf<CChosenOrderVariant>().OnEntityUpdated.Subscribe(
        [this](Entity& order, AnyComponent) { LogOrder("accept", order.GetValue<CChosenOrderVariant>()); });
    // The request itself is not asked for a size, so the order's first variant supplies it.
    // Without a variant nothing is reported.
    _claimed = game.AllOf<CRequestOrderReward>().OnEntityAdded.Subscribe([this](Entity& order, AnyComponent) {
        if (const auto* accepted = GetFirstVariant(order)) LogOrder("finish", accepted->first);
    });
}

void AnalyticsOrderListener::LogOrder(const std::string& status, TradeOrderSize size) const {
    _analytics.LogEvent(AnalyticsTriggers::StorageOrder,
        {{"status", status}, OrderSizeParameter(Enums::Name(size)), _now.Level(), _now.LevelName()});
}

} // namespace Client
