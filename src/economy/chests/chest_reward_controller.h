#pragma once

#include "economy/chests/chest_definition.h"

#include <map>

// What a chest holds at least, for the screens that say so before it is opened. Nothing is rolled. A class of rule
// means exactly that class.
//
//     label.SetText(ChestRewardController::GetConditionalMinCountSum(*chest, typeid(UpgradeCurrencyChestConditional)));
namespace Client::ChestRewardController {

// As the player reads it: "5 +" where it may be more, else "5 ".
std::string MinimumText(const ChestMinimum& minimum);

// Of all rules of a class together; 0 without any.
ChestMinimum GetConditionalMinSum(const ChestDefinition& chest, const std::type_info& type);
std::string GetConditionalMinCountSum(const ChestDefinition& chest, const std::type_info& type);

// Rule by rule, in their order, without those that may give nothing.
std::vector<std::pair<const ChestConditional*, double>> GetChestConditionalsMinCount(const ChestDefinition& chest);

// The same as texts by the type of card, for the class of rule that gives managers' cards.
template <std::derived_from<ChestConditional> CardRule>
auto GetChestCardConditionalsMinCount(const ChestDefinition& chest) {
    std::map<decltype(CardRule::CardType), ChestMinimum> minimums;
    for (const auto& [rule, least] : GetChestConditionalsMinCount(chest))
        if (typeid(*rule) == typeid(CardRule))
            rule->CollectMinSum(minimums[static_cast<const CardRule*>(rule)->CardType]);

    std::map<decltype(CardRule::CardType), std::string> texts;
    for (const auto& [cardType, minimum] : minimums) texts[cardType] = MinimumText(minimum);
    return texts;
}

} // namespace Client::ChestRewardController
