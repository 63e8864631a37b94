#include "quests/tasks/event_tasks.h"

#include "bonuses/video/delivery_controller.h"
#include "buildings/model/bonus_components.h"
#include "economy/ads/components.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/catalogue/free_chest.h"
#include "guides/actions/screen_actions.h"
#include "orders/components.h"
#include "orders/screen/orders_screen.h"
#include "quests/tasks/quest_island.h"
#include "shop/bank/bank_screen.h"

namespace Client {

// An order counts in the moment it pays. Before that a restart has it claimed again; after that it is in no save,
// although it stays until its chest has been seen.
void CompleteOrdersTask::OnStart() {
    Group& paid = _game.AllOf<CTradeOrder, CRequestOrderProcessReward>();
    Keep(paid.OnEntityAdded.Subscribe([this](Entity& order, AnyComponent added) {
        if (added.As<CRequestOrderProcessReward>() && GetOrderType(order) == TradeOrderType::Manual) CountOne();
    }));
}

GuideActions CompleteOrdersTask::HandleQuestViewClick() const {
    return {std::make_shared<ShowViewAction>(typeid(OrdersScreen))};
}

void OpenFreeChestTask::OnStart() {
    Keep(_bank.ItemPurchased.Subscribe([this](const BankItemDefinition& item) {
        if (IsFreeChest(item)) CountOne();
    }));
}

GuideActions OpenFreeChestTask::HandleQuestViewClick() const {
    return {std::make_shared<ShowViewAction>(typeid(BankScreen), std::make_shared<BankScreenArgs>())};
}

std::string OpenFreeChestTask::FindFault(const DefinitionType&, const QuestIsland& island) {
    return island.FaultOfCount(1); // the next comes half an island later
}

// Setting a component raises "updated" exactly once, whereas a new one is "added" twice.
void ActivateBonusesTask::OnStart() {
    Keep(_game.AllOf<CProductionBonus>().OnEntityUpdated.Subscribe([this](Entity&, AnyComponent) { CountOne(); }));
    Keep(_videoBonuses.RewardReceived.Subscribe([this](BonusType) { CountOne(); }));
}

void WatchAdsTask::OnStart() {
    if (_task.IsRelative && PreviousValue() == 0) SetPreviousValue(_game.GetValue<CShowedAdsCount>());
    Keep(_game.AllOf<CShowedAdsCount>().OnEntityUpdated.Subscribe(
        [this](Entity& counter, AnyComponent) { Observe(counter.GetValue<CShowedAdsCount>()); }));
}

} // namespace Client
