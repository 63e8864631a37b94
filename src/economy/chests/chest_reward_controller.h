#pragma once

#include "economy/chests/chest_definition.h"

#include <map>

// What a chest would hold at least if it were opened now, for the screens that say so before. Nothing is rolled. A
// class of rule means exactly that class.
//
//     const ChestConditionalCtx ctx{_system, _game, _configs};
//     label.SetText(GetConditionalMinCountSum(*chest, typeid(UpgradeCurrencyChestConditional), ctx));
namespace Client::ChestRewardController {

// As the player reads it: "5 +" where it may be more, else "5".
std::string MinimumText(const ChestMinimum& minimum);

// Of all rules of a class together; 0 without any.
ChestMinimum GetConditionalMinSum(
    const ChestDefinition& chest, const std::type_info& type, const ChestConditionalCtx& ctx);
std::string GetConditionalMinCountSum(
    const ChestDefinition& chest, const std::type_info& type, const ChestConditionalCtx& ctx);

// Rule by rule, in their order, as the table has it; without those that may give nothing.
std::vector<std::pair<const ChestConditional*, double>> GetChestConditionalsMinCount(const ChestDefinition& chest);

// By the type of card, for the class of rule that gives managers' cards.
template <std::derived_from<ChestConditional> CardRule>
auto GetChestCardConditionalsMinCount(const ChestDefinition& chest, const ChestConditionalCtx& ctx) {
    std::map<decltype(CardRule::CardType), ChestMinimum> minimums;
    for (const auto& held : chest.Conditionals) {
        const ChestConditional& rule = *held;
        if (typeid(rule) != typeid(CardRule)) continue;
        if (const ChestMinimum minimum = rule.GetMinimum(ctx); minimum.Sum != 0)
            minimums[static_cast<const CardRule&>(rule).CardType] += minimum;
    }
    std::map<decltype(CardRule::CardType), std::string> texts;
    for (const auto& [cardType, minimum] : minimums) texts[cardType] = MinimumText(minimum);
    return texts;
}

} // namespace Client::ChestRewardController
