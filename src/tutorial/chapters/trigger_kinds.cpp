#include "tutorial/chapters/trigger_kinds.h"

#include "base/log.h"
#include "base/services/container.h"
#include "buildings/model/manager_components.h"
#include "buildings/model/order_components.h"
#include "economy/finance/finance_model.h"
#include "economy/notices/notice_controller.h"
#include "ecs/contexts/game_context.h"
#include "game/saving/tutorial_components.h"
#include "orders/components.h"
#include "quests/quests_model.h"
#include "ui/screens/screen_manager.h"

#include <algorithm>

namespace Client {

namespace {

using Fire = const TriggerKind::Fire&;
using Listening = TriggerKind::Subscriptions&;

template <class... Values> void On(Event<Values...>& event, Fire fire, Listening listening) {
    listening.push_back(event.Subscribe([fire](Values...) { fire(); }));
}

TriggerKind::Fire Logged(const char* name, Fire fire) {
    return [=] {
        Log::Info(name);
        fire();
    };
}

void OnAmount(const GameResourceId& id, Container& mission, Fire fire, Listening listening) {
    listening.push_back(mission.Get<FinanceModel>().AddResourceChanged(
        id, [fire](const GameResourceId&, const BigInt& delta, const BigInt&) {
            if (delta != 0) fire(); // 0 only tells that somebody has subscribed
        }));
}

void OnScreenChanged(Container& mission, Fire fire, Listening listening) {
    On(mission.Get<ScreenManager>().AfterScreenShown, fire, listening);
    On(mission.Get<ScreenManager>().AfterScreenHidden, fire, listening);
    listening.push_back(mission.Get<NoticeController>().NoticeVisibleChanged.Subscribe([fire](bool isVisible) {
        if (!isVisible) fire();
    }));
}

// clang-format off
const TriggerKind TriggerKinds[] = {
    {"LevelLoadedNode", "LevelLoadedTrigger", [](Container&, Fire, Listening) {}}, // every step looks once at the start
    {"StepCompletedNode", "StepCompletedTrigger", [](Container& mission, Fire fire, Listening all) {
        On(mission.Get<GameContext>().AllOf<CPassedTutorialSteps>().OnEntityAdded, fire, all); }},
    {"ScreenChangedNode", "ScreenChangedTrigger", OnScreenChanged},

    {"SoftCurrencyChangedNode", "SoftCurrencyChangedTrigger", [](Container& mission, Fire fire, Listening all) {
        OnAmount(GameResourceId::SoftCurrency, mission, Logged("SoftCurrencyChangedTrigger", fire), all); }},
    {"UpgradeCurrencyChangedNode", "UpgradeCurrencyChangedTrigger", [](Container& mission, Fire fire, Listening all) {
        OnAmount(GameResourceId::UpgradeCurrency, mission, Logged("UpgradeCurrencyChangedTrigger", fire), all); }},
    {"ActivityCurrencyChangedNode", "ActivityCurrencyChangedTrigger", [](Container& mission, Fire fire, Listening all) {
        OnAmount(GameResourceId::ActivityCurrency, mission, Logged("ActivityCurrencyChangedTrigger", fire), all); }},

    {"ManagerCardsChangedNode", "ManagerCardsChangedTrigger", [](Container& mission, Fire fire, Listening all) {
        On(mission.Get<GameContext>().AllOf<CCardCount>().OnEntityUpdated, Logged("ManagerCardsChangedTrigger", fire), all); }},
    {"OrdersStateChangedNode", "OrdersStateChangedTrigger", [](Container& mission, Fire fire, Listening all) {
        On(mission.Get<GameContext>().AllOf<CTradeOrder, CTradeOrderState>().OnEntityAdded, fire, all); }},
    {"QuestCompletedNode", "QuestCompletedTrigger", [](Container& mission, Fire fire, Listening all) {
        On(mission.Get<QuestsModel>().QuestCompleted, fire, all); }},
    {"QuestFinishedNode", "QuestFinishedTrigger", [](Container& mission, Fire fire, Listening all) {
        On(mission.Get<QuestsModel>().QuestFinished, fire, all); }},
};
// clang-format on

} // namespace

const TriggerKind* FindTriggerKind(std::string_view type) {
    const auto kind = std::ranges::find(TriggerKinds, type, &TriggerKind::Type);
    return kind == std::end(TriggerKinds) ? nullptr : kind;
}

} // namespace Client
