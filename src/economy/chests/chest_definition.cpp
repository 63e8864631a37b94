/*
 * Rolls a chest by asking its rules in turn and joining their rewards into one list.
 */
#include "economy/chests/chest_definition.h"

#include "base/error.h"
#include "economy/chests/basic_conditionals.h"

namespace Client {

std::vector<RewardPtr> ChestDefinition::GetRewards(const ChestConditionalCtx& ctx) const {
    std::vector<RewardPtr> rewards;
    for (const auto& rule : Conditionals) {
        // One missing rule fails the whole chest: what was rolled before it is dropped.
        if (!rule) throw InvalidOperationError("A rule of the chest '" + Id.Id() + "' is missing");
        if (dynamic_cast<const IncomeTimeChestConditional*>(rule.get())) continue;
        for (RewardPtr& reward : rule->GetRewards(ctx)) rewards.push_back(std::move(reward));
    }
    return rewards;
}

} // namespace Client
