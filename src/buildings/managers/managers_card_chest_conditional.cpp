/*
 * Draws the manager cards that a chest gives, and works out the least that it will give.
 * GetRewards draws a number of cards and of managers, picks the managers, and leaves the sharing
 * to CardsOrCogs. GetMinimum draws nothing: it turns this rule, and those for the same card type
 * in chests opened before, into lots and has CardsOfLast find the range. Both ask Admits who may
 * take part.
 */
#include "buildings/managers/managers_card_chest_conditional.h"

#include "base/text/numbers.h"
#include "buildings/managers/manager_queries.h"
#include "core/collections.h"
#include "core/random_choice.h"
#include "data/definitions/db_context.h"
#include "economy/chests/chest_definition.h"
#include "ecs/contexts/system_context.h"
#include "framework/state/location_components.h"
#include "game/world/mission_definition.h"

#include <algorithm>

namespace Client {

std::vector<RewardPtr> ManagersCardChestConditional::GetRewards(const ChestConditionalCtx& ctx) const {
    const int cards = ToInt(GetRandomAmount());
    // A range that yields 0 still asks for one manager.
    const int managersWanted = std::max(1, CountDifferentManagers.GetRandom());
    std::vector<const Entity*> managers;
    // Managers who can use no more cards are left out before the draw, so they take no place from
    // those who can.
    for (const Entity& manager : ctx.GameContext.AllOf<CManager>())
        if (MissingCards(manager) > 0 && Admits(*GetManagerDef(manager), ctx)) managers.push_back(&manager);
    return CardsOrCogs(ctx.GameContext, CardType, cards, RandomItems(managers, managersWanted), managersWanted);
}

// Chests that open before this one may leave less room for its cards.
ChestMinimum ManagersCardChestConditional::GetMinimum(const ChestConditionalCtx& ctx) const {
    std::vector<CardLot> lots;
    for (const ChestDefinition* chest : ctx.OpenedBefore) {
        for (const auto& rule : chest->Conditionals) {
            const auto* cards = dynamic_cast<const ManagersCardChestConditional*>(rule.get());
            // Rules for another card type cannot use up room that this one needs, since Admits
            // lets in only managers of a rule's own type.
            if (cards && cards->CardType == CardType) lots.push_back(cards->Lot(ctx));
        }
    }
    // The chests before come first in the list and this one last, in the order of opening.
    lots.push_back(Lot(ctx));
    std::vector<int> usable;
    // Takes in every manager, admitted or not, so that an index in `usable` means the same manager
    // as a position in a lot's Takers.
    for (const Entity& manager : ctx.GameContext.AllOf<CManager>()) usable.push_back(MissingCards(manager));
    const Range dealt = CardsOfLast(lots, usable);
    // The least is promised, and chance is noted only if more is possible: 3 to 5 cards give a Sum
    // of 3 with HasRandom, 3 to 3 give 3 without.
    return {.Sum = static_cast<double>(dealt.Min()), .HasRandom = dealt.Max() > dealt.Min()};
}

CardLot ManagersCardChestConditional::Lot(const ChestConditionalCtx& ctx) const {
    const ChestMinimum drawn = ChestConditional::GetMinimum(ctx);
    double most = 0;
    CollectMax(most);
    // If the amount is not random, both ends are the drawn sum; otherwise the range runs from that
    // sum to the most that CollectMax found.
    CardLot lot{.Cards = Range(ToInt(drawn.Sum), ToInt(drawn.HasRandom ? most : drawn.Sum)),
        .Managers = Range(std::max(1, CountDifferentManagers.Min()), std::max(1, CountDifferentManagers.Max()))};
    for (int position = 0; const Entity& manager : ctx.GameContext.AllOf<CManager>()) {
        if (Admits(*GetManagerDef(manager), ctx)) lot.Takers.push_back(position);
        // Managers who are not admitted are counted too, or the positions would no longer match
        // GetMinimum's list.
        ++position;
    }
    return lot;
}

bool ManagersCardChestConditional::Admits(const ManagerDefinition& manager, const ChestConditionalCtx& ctx) const {
    if (manager.CardType != CardType || manager.Status != ManagerStatus::Unlock) return false;
    if (!ForceDropManagers.empty() && IndexOf(ForceDropManagers, manager.SlotId) < 0) return false;
    if (UseManagersFromLevel.IsEmpty()) return true;

    const bool isCurrent = UseManagersFromLevel.Id() == CurrentMission;
    const auto* mission = ctx.GameConfigs.Get<MissionDefinition>(
        isCurrent ? ctx.SystemContext.GetValue<CCurrentMission>() : UseManagersFromLevel);
    return std::ranges::any_of(mission->Slots, [&](const MissionSlotDefinition& slot) {
        // Only the first manager of the type in a slot passes; a second one of that type in the
        // same slot does not. They are compared by address, so both must be the same definition
        // object.
        const auto first = std::ranges::find(slot.Managers(), CardType, &ManagerDefinition::CardType);
        return first != slot.Managers().end() && *first == &manager;
    });
}

} // namespace Client
