/*
 * Chooses the arrow for an idle player from the quest that is followed. The dynamic type of the
 * quest's definition is looked up in a table, whose row gives the button and, for some kinds, a
 * check that must pass first. A kind without a row, or one whose check fails, gives no arrow at
 * all and does not fall back to the panel.
 */
#include "quests/helper/quest_hints.h"

#include "buildings/model/building_queries.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/catalogue/free_chest.h"
#include "framework/state/game_tags_model.h"
#include "game/world/game_tags.h"
#include "orders/components.h"
#include "quests/quest.h"
#include "quests/tasks/task_definitions.h"

#include <algorithm>
#include <typeindex>

namespace Client {

// The check is a pointer to a const member and holds no object, so one static table serves every
// QuestHints; For supplies the object when it calls.
struct QuestHints::Row {
    std::type_index Kind;
    QuestHint Hint;
    bool (QuestHints::*IsUseful)(const IQuestTask& quest) const = nullptr; // always, without it
};

std::optional<QuestHint> QuestHints::For(const IQuestTask* followed) const {
    constexpr QuestHint panel{TutorialObject::Quest, TutorialArrowSide::Bottom};
    constexpr QuestHint orders{TutorialObject::DealsButton, TutorialArrowSide::Top};
    constexpr QuestHint shop{TutorialObject::ShopButton, TutorialArrowSide::Top};
    static const Row rows[] = {
        {typeid(OpenTrapsTaskDefinition), panel},
        {typeid(UpgradeTrapsTaskDefinition), panel},
        {typeid(UpgradeAllBuildingsTaskDefinition), panel, &QuestHints::CanUpgradeAnyMachine},
        {typeid(UpgradeBuildingTaskDefinition), panel, &QuestHints::CanUpgradeItsSlot},
        {typeid(UpgradeVehicleTaskDefinition), panel, &QuestHints::CanUpgradeItsSlot},
        {typeid(OpenBuildingTaskDefinition), panel},
        {typeid(EarnedPerBuildingsTaskDefinition), panel, &QuestHints::HasItsBuilding},
        {typeid(UpgradeAllManagersTaskDefinition), panel},
        {typeid(CompleteOrdersTaskDefinition), orders, &QuestHints::IsAnOrderWaiting},
        {typeid(OpenFreeChestTaskDefinition), shop, &QuestHints::IsFreeChestReady},
    };

    // Statuses are compared by their order, so those after Completed count as finished too. This
    // return also keeps a null quest away from the lines below.
    if (!followed || followed->Status() >= QuestTaskStatus::Completed) return panel;
    const IQuestTaskDefinition& task = followed->QuestTaskDef();
    // typeid of the reference gives the dynamic type, and only an exact match counts: a definition
    // derived from a listed one needs a row of its own.
    const auto row = std::ranges::find(rows, std::type_index(typeid(task)), &Row::Kind);
    if (row == std::end(rows) || (row->IsUseful && !(this->*row->IsUseful)(*followed))) return {};
    return row->Hint;
}

bool QuestHints::CanUpgradeAnyMachine(const IQuestTask&) const {
    return std::ranges::any_of(_game.AllOf<CBuilding, CBuildingProdType, COpened>(),
        [this](const Entity& machine) { return CanBuyLevel(_game, _finance, BuildingUpgradeType::Income, machine); });
}

bool QuestHints::CanUpgradeItsSlot(const IQuestTask& quest) const {
    // A failed cast to a reference throws std::bad_cast, so a row may name this check only if its
    // kind derives from ISlotTaskDefinition.
    const Entity* slot = GetSlot(_game, dynamic_cast<const ISlotTaskDefinition&>(quest.QuestTaskDef()).Id);
    return slot && CanBuyLevel(_game, _finance, GetMainUpgradeType(*slot), *slot);
}

bool QuestHints::HasItsBuilding(const IQuestTask& quest) const {
    return GetBuilding(_game, dynamic_cast<const EarnedPerBuildingsTaskDefinition&>(quest.QuestTaskDef()).Id);
}

// The buttons of the orders and of the shop come with their lessons.

bool QuestHints::IsAnOrderWaiting(const IQuestTask&) const {
    using enum TradeOrderState;
    const auto waits = [](const Entity& order) {
        const TradeOrderState state = order.GetValue<CTradeOrderState>();
        return state == NotStarted || state == RewardNotReceived || state == BlockedForAWhile;
    };
    // The tag comes first: until the button is there, a waiting order gives no arrow and the
    // orders are not searched.
    return _tags.Has(GameTags::Visibility::Orders) &&
           std::ranges::any_of(_game.AllOf<CTradeOrder, CTradeOrderState, COrderGeneratedVariants>(), waits);
}

bool QuestHints::IsFreeChestReady(const IQuestTask&) const {
    if (!_tags.Has(GameTags::Visibility::Shop)) return false;
    const BankItemDefinition* chest = FindFreeChest(_configs, _bank);
    return chest && _bank.CanPurchase(chest);
}

} // namespace Client
