#pragma once

#include "buildings/managers/card_dealing.h"
#include "economy/chests/chest_conditional.h"

namespace Client {

// A chest's cards. They are shared among some managers, drawn by lot from those who still need any; what nobody can use
// is made up for in cogs.
struct ManagersCardChestConditional : ChestConditional {
    static constexpr std::string_view CurrentMission = "current";

    ManagerCardType CardType = ManagerCardType::Low;
    Range CountDifferentManagers;

    // Where given, only some take part
    std::vector<DbEntityId> ForceDropManagers; // those of these slots
    DbEntityId UseManagersFromLevel; // the first of that type in each slot of this mission, or the current one

    std::vector<RewardPtr> GetRewards(const ChestConditionalCtx& ctx) const override;
    ChestMinimum GetMinimum(const ChestConditionalCtx& ctx) const override; // of cards, without cogs

private:
    CardLot Lot(const ChestConditionalCtx& ctx) const;
    bool Admits(const ManagerDefinition& manager, const ChestConditionalCtx& ctx) const;
};

} // namespace Client
