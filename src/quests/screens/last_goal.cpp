/*
 * Finds what is left to do in the mission, as a title, a count and a place to go to. The stages
 * are tried in a fixed order: unopened machines, then unopened traps, then golden signs. The first
 * stage with something open gives the goal.
 */
#include "quests/screens/last_goal.h"

#include "buildings/model/children.h"
#include "buildings/model/sector_components.h"
#include "buildings/upgrades/golden_signs.h"
#include "framework/text/localization_helper.h"
#include "quests/tasks/task_definitions.h"

#include <algorithm>

namespace Client {

using LocalizationHelper::GetTranslation;

namespace {

constexpr auto IsOpened = &Entity::Has<COpened>;

int CountIf(const Group& group, const auto& isReached) {
    return static_cast<int>(std::ranges::count_if(group, isReached));
}

} // namespace

std::optional<LastGoal> FindLastGoal(GameContext& game) {
    Group &machines = game.AllOf<CBuildingProdType>(), &traps = game.AllOf<CGPoint>();
    if (const auto plot = std::ranges::find_if_not(machines, IsOpened); plot != machines.end()) {
        const std::string name = GetTranslation(NameInTitleTerm(GetBuildingSlotDef(*plot)->SlotId));
        // The goal is this one machine, so it counts 0 of 1, however many others are still closed.
        return LastGoal{GetTranslation("Quest/OpenBuilding", name), 0, 1, {*plot}};
    }
    if (const auto trap = std::ranges::find_if_not(traps, IsOpened); trap != traps.end()) {
        const StepPlace place{*(*trap).GetValue<COwner>(), TutorialObject::BuyTrapButton};
        // With 3 of 5 traps opened the count is 3 of 5. The way leads to the owner of the first
        // closed one, so each needs a COwner.
        return LastGoal{GetTranslation("Quest/OpenTraps"), CountIf(traps, IsOpened), traps.Count(), place};
    }
    Entity* next = FindNextGoldenSign(game);
    // Nothing is left at all, so there is no goal.
    if (!next) return {};
    return LastGoal{GetTranslation("Quest/GoldenSigns"), CountIf(machines, HasGoldenSign), machines.Count(),
        {*next, TutorialObject::BuildingUpgradeIncomeButton}};
}

} // namespace Client
