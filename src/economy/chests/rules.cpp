/*
 * Checks the chest definitions and gathers what is wrong as lines of text, going on after each
 * fault so that one run reports them together. CheckChests walks the definitions and their
 * references, and has FaultOfChestRule judge each rule; an empty answer there adds nothing to the
 * list.
 */
#include "base/text/format.h"
#include "core/collections.h"
#include "data/definitions/db_context.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "economy/chests/basic_conditionals.h"
#include "economy/chests/chest_definition.h"
#include "economy/chests/chest_reward.h"
#include "economy/floor.h"
#include "engine/drawing/surfaces/sprite.h"
#include "engine/scene/template.h"

namespace Client {

namespace {

// Empty for a sound one.
std::string_view FaultOfChestRule(const ChestConditional* rule) {
    // This has to come first, since the tests below read through the pointer.
    if (!rule) return "The rule is missing";
    const auto* fixed = dynamic_cast<const RewardChestConditional*>(rule);
    // Looks for a null entry: an index of 0 or more means that one was found.
    if (fixed && IndexOf(fixed->Reward, RewardPtr()) >= 0) return "A reward is missing";
    // A rule without an amount passes whatever its mode and values hold.
    if (!rule->HasAmount()) return {};
    switch (rule->Mode) {
    // Equal values pass: 5 and 5 are sound, 5 and 4 are not.
    case RandomGeneratorMode::MinMax: return rule->Value2 >= rule->Value1 ? "" : "value2 must be value1 or more";
    case RandomGeneratorMode::MinAndProbability:
        return rule->Value2 >= 0 && rule->Value2 <= 1 ? "" : "value2 must be from 0 to 1";
    }
    // Reached only when Mode holds neither of the two cases above.
    return "Needs a mode";
}

} // namespace

void CheckChests(const IDbContext& configs, std::vector<std::string>& faults) {
    if (!configs.TryGet<ChestDefinition>(ChestReward::EmptyChest))
        faults.push_back(Text::Format("ChestDefinition: There is no '{0}'", ChestReward::EmptyChest));

    for (const ChestDefinition* chest : configs.All<ChestDefinition>()) {
        CheckTerm(*chest, "titleTerm", chest->TitleTerm, faults);
        CheckAsset(*chest, "iconId", Engine::Sprite::Folders, chest->IconId, faults);
        CheckAsset(*chest, "viewId", Engine::Template::Folders, chest->ViewId, faults);

        // Declared outside the loop because the place of each rule points to it; the index counts
        // from 0.
        const RecordPlace rules{.Name = "conditionals"};
        for (std::size_t i = 0; i < chest->Conditionals.size(); ++i) {
            const std::string_view fault = FaultOfChestRule(chest->Conditionals[i].get());
            if (!fault.empty()) faults.push_back(DescribeFault(*chest, {.Above = &rules, .Index = i}, fault));
        }
    }
}

} // namespace Client
