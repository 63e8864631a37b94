#include "quests/helper/quest_hints.h"

#include "buildings/model/building_components.h"
#include "buildings/model/children.h"
#include "buildings/model/order_components.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "data/definitions/db_context.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/catalogue/free_chest.h"
#include "framework/state/game_tags_model.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "orders/logic/order_queries.h"
#include "quests/quest.h"
#include "quests/tasks/task_definitions.h"
#include "scene/bubbles/components.h"

namespace Client {

QuestHints::QuestHints(GameContext& game, const IDbContext& configs, const CoreModel& core,
    const BankItemController& bank, const GameTagsModel& tags)
    : _game(game),
      _configs(configs),
      _core(core),
      _bank(bank),
      _tags(tags),
      _orders(game.AllOf<CTradeOrder, CTradeOrderState, COrderGeneratedVariants>()) {}

std::optional<QuestHint> QuestHints::For(const IQuestTask* followed) const {
    constexpr QuestHint panel{TutorialObject::Quest, TutorialArrowSide::Bottom};
    if (!followed || followed->Status() == QuestTaskStatus::Finished)
        return _core.CurrentMissionDef()->NextMissionPrice ? std::optional(panel) : std::nullopt;
    if (followed->Status() == QuestTaskStatus::Completed) return panel;
    const TutorialObject anchor = followed->GetHintAnchor();
    const bool needsOrders =
        anchor == TutorialObject::DealsButton || _game.AllOf<CWarehouseFull>().First() || IsFirstOrderOnOffer();
    if (needsOrders && IsAnOrderWaiting()) return QuestHint{TutorialObject::DealsButton, TutorialArrowSide::Top};
    if (anchor == TutorialObject::Quest && !followed->HandleQuestViewClick().empty()) return panel;
    if (anchor == TutorialObject::ShopButton && IsFreeChestReady()) return QuestHint{anchor, TutorialArrowSide::Top};
    return {};
}

// When it is delivered, a lesson comes for the player.
bool QuestHints::IsFirstOrderOnOffer() const {
    const Entity* order = FindOrder(_orders, TradeOrderType::Manual);
    return order && order->GetValue<CTradeOrderState>() == TradeOrderState::NotStarted &&
           !_tags.Has(GameTags::TutorialCompleted);
}

bool QuestHints::IsAnOrderWaiting() const {
    using enum TradeOrderState;
    if (!_tags.Has(GameTags::Visibility::Orders)) return false;
    for (const Entity& order : _orders) {
        if (GetOrderType(order) == TradeOrderType::Special && !_tags.Has(GameTags::TutorialCompleted)) continue;
        const TradeOrderState state = order.GetValue<CTradeOrderState>();
        if (state == NotStarted || state == RewardNotReceived || state == BlockedForAWhile) return true;
    }
    return false;
}

bool QuestHints::IsFreeChestReady() const {
    if (!_tags.Has(GameTags::Visibility::Shop)) return false;
    const BankItemDefinition* chest = FindFreeChest(_configs, _bank);
    return chest && _bank.CanPurchase(chest);
}

} // namespace Client
