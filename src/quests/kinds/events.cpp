#include "bonuses/video/delivery_controller.h"
#include "buildings/model/bonus_components.h"
#include "economy/ads/components.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/catalogue/free_chest.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "guides/actions/screen_actions.h"
#include "orders/components.h"
#include "orders/screen/orders_screen.h"
#include "quests/kinds/quest_island.h"
#include "quests/kinds/quest_task.h"
#include "shop/bank/bank_screen.h"

#include <algorithm>

// How often something happens. The buttons that the hints point at come with their lessons.
namespace Client {

// Manual orders that have paid.
struct CompleteOrdersTaskDefinition : IQuestTaskWithTarget {};
struct CompleteOrdersTask : QuestTaskOf<CompleteOrdersTaskDefinition> {
    CompleteOrdersTask(const QuestSetting& setting, const GameTagsModel& tags) : QuestTaskOf(setting), _tags(tags) {}

    // An order counts in the moment it pays. Before that a restart has it claimed again; after that it is in no save,
    // although it stays until its chest has been seen.
    void OnStart() override {
        Group& paid = _game.AllOf<CTradeOrder, CRequestOrderProcessReward>();
        Keep(paid.OnEntityAdded.Subscribe([this](Entity& order, AnyComponent added) {
            if (added.As<CRequestOrderProcessReward>() && GetOrderType(order) == TradeOrderType::Manual) CountOne();
        }));
    }

    GuideActions HandleQuestViewClick() const override {
        return {std::make_shared<ShowViewAction>(typeid(OrdersScreen))};
    }
    std::optional<QuestHint> Hint() const override {
        using enum TradeOrderState;
        const auto waits = [](const Entity& order) {
            const TradeOrderState state = order.GetValue<CTradeOrderState>();
            return state == NotStarted || state == RewardNotReceived || state == BlockedForAWhile;
        };
        const Group& orders = _game.AllOf<CTradeOrder, CTradeOrderState, COrderGeneratedVariants>();
        if (!_tags.Has(GameTags::Visibility::Orders) || std::ranges::none_of(orders, waits)) return NoHint;
        return QuestHint{TutorialObject::DealsButton, TutorialArrowSide::Top};
    }

    const GameTagsModel& _tags;
};

// The shop's free chest.
struct OpenFreeChestTaskDefinition : IQuestTaskWithTarget {};
struct OpenFreeChestTask : QuestTaskOf<OpenFreeChestTaskDefinition> {
    OpenFreeChestTask(const QuestSetting& setting, BankItemController& bank, const GameTagsModel& tags)
        : QuestTaskOf(setting), _bank(bank), _tags(tags) {}

    void OnStart() override {
        Keep(_bank.ItemPurchased.Subscribe([this](const BankItemDefinition& item) {
            if (IsFreeChest(item)) CountOne();
        }));
    }

    GuideActions HandleQuestViewClick() const override {
        return {std::make_shared<ShowViewAction>(typeid(BankScreen), std::make_shared<BankScreenArgs>())};
    }
    std::optional<QuestHint> Hint() const override {
        if (!_tags.Has(GameTags::Visibility::Shop)) return NoHint;
        const BankItemDefinition* chest = FindFreeChest(_configs, _bank);
        if (!chest || !_bank.CanPurchase(chest)) return NoHint;
        return QuestHint{TutorialObject::ShopButton, TutorialArrowSide::Top};
    }

    static std::string FindFault(const Record&, const QuestIsland& island) {
        return island.FaultOfCount(1); // the next comes half an island later
    }

    BankItemController& _bank;
    const GameTagsModel& _tags;
};

// Video bonuses, and rungs of the ladder.
struct ActivateBonusesTaskDefinition : IQuestTaskWithTarget {};
struct ActivateBonusesTask : QuestTaskOf<ActivateBonusesTaskDefinition> {
    ActivateBonusesTask(const QuestSetting& setting, VideoBonusRewardDeliveryController& videoBonuses)
        : QuestTaskOf(setting), _videoBonuses(videoBonuses) {}

    // Setting a component raises "updated" exactly once, whereas a new one is "added" twice.
    void OnStart() override {
        Keep(_game.AllOf<CProductionBonus>().OnEntityUpdated.Subscribe([this](Entity&, AnyComponent) { CountOne(); }));
        Keep(_videoBonuses.RewardReceived.Subscribe([this](BonusType) { CountOne(); }));
    }

    std::optional<QuestHint> Hint() const override { return NoHint; }

    VideoBonusRewardDeliveryController& _videoBonuses;
};

// Video prices that were paid. Unless the quest is relative, the next video brings all earlier ones along.
struct WatchAdsTaskDefinition : IQuestTaskWithTarget {};
struct WatchAdsTask : QuestTaskOf<WatchAdsTaskDefinition> {
    using QuestTaskOf::QuestTaskOf;

    void OnStart() override {
        if (_task.IsRelative && PreviousValue() == 0) SetPreviousValue(_game.GetValue<CShowedAdsCount>());
        Keep(_game.AllOf<CShowedAdsCount>().OnEntityUpdated.Subscribe(
            [this](Entity& counter, AnyComponent) { Observe(counter.GetValue<CShowedAdsCount>()); }));
    }

    std::optional<QuestHint> Hint() const override { return NoHint; }
};

void DescribeEventQuests(TypeRegistry& types) {
    DescribeRelativeQuest<CompleteOrdersTask>(types, "d093ee73-abce-4433-8115-20bb83cbaa04");
    DescribeRelativeQuest<OpenFreeChestTask>(types, "3c17d3ba-9327-4473-966d-b97e817c1e01");
    DescribeRelativeQuest<ActivateBonusesTask>(types, "103e2959-35f6-4c6e-ba2b-1ceb14a740d5");
    DescribeRelativeQuest<WatchAdsTask>(types, "2b71aeaa-81e2-4077-ac5e-c861afc00623");
}

} // namespace Client
