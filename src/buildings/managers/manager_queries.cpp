/*
 * Answers questions about managers from their entities: which building is theirs, what level and
 * cards they have, and whether they can be trained. CManager leads from an entity to its
 * definition, and from there to the slot and the levels. Nothing here changes a component. Level 0
 * is a manager not yet hired; levels count from 1, while the Levels vector is indexed from 0.
 */
#include "buildings/managers/manager_queries.h"

#include "buildings/model/building_components.h"
#include "buildings/model/building_queries.h"
#include "economy/finance/finance_processor.h"

#include <algorithm>

namespace Client {

Entity* GetManager(GameContext& game, const DbEntityId& managerId) {
    for (Entity& manager : game.AllOf<CManager>()) {
        // Ids are compared one manager at a time, so a caller with many questions about one
        // manager does better to keep the entity.
        if (GetManagerDef(manager)->Id == managerId) return &manager;
    }
    return nullptr;
}

Entity* GetSlotForManager(GameContext& game, const Entity& manager) {
    return GetSlot(game, manager.GetValue<CManager>()->SlotId);
}

const VisualStepDefinition* GetVisualStep(GameContext& game, const Entity& manager) {
    const std::vector<VisualStepDefinition>& looks = manager.GetValue<CManager>()->Slot->Building->VisualSteps;
    if (const Entity* building = GetSlotForManager(game, manager))
        return FindStep(looks, building->GetValue<CLevelIncome>(1));
    return looks.empty() ? nullptr : &looks.front();
}

int GetManagerLevel(GameContext& game, const ManagerDefinition& manager) {
    const Entity* entity = GetManager(game, manager.Id);
    return entity ? entity->GetValue<CManagerLevel>() : 0;
}

std::optional<int> GetRequiredCardCount(const Entity& manager, std::optional<int> forceLevel) {
    const int level = forceLevel.value_or(manager.GetValue<CManagerLevel>());
    const ManagerLevelDefinition* next = GetManagerDef(manager)->GetLevel(level + 1, false);
    // Past the last level the answer is nothing rather than 0, so that callers can tell it from a
    // level that takes no cards.
    return next ? std::optional(next->RequiredCards) : std::nullopt;
}

bool HasCardsForNextLevel(const Entity& manager) {
    const std::optional<int> required = GetRequiredCardCount(manager);
    return required && manager.GetValue<CCardCount>() >= *required;
}

int MissingCards(const Entity& manager) {
    const std::vector<ManagerLevelDefinition>& levels = GetManagerDef(manager)->Levels;
    // Starts below zero by the cards held, then adds what each level ahead takes. levels[level] is
    // the record of level + 1: with costs of 1, 5 and 10, a manager at level 1 with 4 cards lacks
    // -4 + 5 + 10 = 11.
    int missing = -manager.GetValue<CCardCount>();
    for (int level = manager.GetValue<CManagerLevel>(); level < std::ssize(levels); ++level)
        missing += levels[level].RequiredCards;
    // Whoever holds more cards than all the levels ahead take would come out negative, and lacks
    // 0.
    return std::max(0, missing);
}

bool IsManagerSlotOpened(GameContext& game, const Entity& manager) {
    const Entity* building = GetSlotForManager(game, manager);
    return building && building->Has<COpened>();
}

bool CanUpgradeManager(GameContext& game, const Entity& manager, const FinanceProcessor& finance) {
    const int level = manager.GetValue<CManagerLevel>();
    const ManagerLevelDefinition* next = GetManagerDef(manager)->GetLevel(level + 1, false);
    // `next` is null at the last level, so it has to be tested before its price is read.
    return level > 0 && next && HasCardsForNextLevel(manager) && finance.IsEnough(next->Price) &&
           IsManagerSlotOpened(game, manager);
}

} // namespace Client
