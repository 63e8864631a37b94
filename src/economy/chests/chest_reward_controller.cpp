/*
 * Adds up the least that a chest's rules give, for one class of rule or rule by rule.
 */
#include "economy/chests/chest_reward_controller.h"

#include "base/text/format.h"

namespace Client::ChestRewardController {

std::string MinimumText(const ChestMinimum& minimum) {
    return Text::Format(minimum.HasRandom ? "{0} +" : "{0}", minimum.Sum);
}

ChestMinimum GetConditionalMinSum(
    const ChestDefinition& chest, const std::type_info& type, const ChestConditionalCtx& ctx) {
    ChestMinimum minimum;
    for (const auto& held : chest.Conditionals) {
        // typeid needs the object itself to tell its class; of the pointer it would give the
        // pointer's type.
        const ChestConditional& rule = *held;
        if (typeid(rule) == type) minimum += rule.GetMinimum(ctx);
    }
    return minimum;
}

std::string GetConditionalMinCountSum(
    const ChestDefinition& chest, const std::type_info& type, const ChestConditionalCtx& ctx) {
    return MinimumText(GetConditionalMinSum(chest, type, ctx));
}

std::vector<std::pair<const ChestConditional*, double>> GetChestConditionalsMinCount(const ChestDefinition& chest) {
    std::vector<std::pair<const ChestConditional*, double>> counts;
    for (const auto& rule : chest.Conditionals) {
        ChestMinimum minimum;
        // Needs no context, as it reads only the rule's own values. A rule without an amount
        // leaves the sum at 0 and is left out.
        rule->CollectMinSum(minimum);
        if (minimum.Sum != 0) counts.emplace_back(rule.get(), minimum.Sum);
    }
    return counts;
}

} // namespace Client::ChestRewardController
