/*
 * Builds the phrases and progress data that upgrade windows show. Numbers are first cut to the
 * decimals they need, then a pair of them goes through Change, which joins them with an arrow and
 * colours the second. It compares finished texts, not values, so rounding decides whether a gain
 * is visible. Requirement and NextLeap read the building's definitions to tell what blocks the
 * next level and how far the next step is.
 */
#include "screens/upgrades/shared/upgrade_texts.h"

#include "base/text/numbers.h"
#include "buildings/model/children.h"
#include "buildings/upgrades/upgrade_constraints.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "framework/text/scientific_notation.h"
#include "game/world/settings/global_consts.h"

#include <cmath>

namespace Client::UpgradeTexts {

using LocalizationHelper::GetTranslation;

std::string Level(int level) { return GetTranslation("Window/BuildingUpgrade/LvlTerm", level); }

// Drops one decimal at a time while the text ends in 0: 2.50 becomes "2.5" and 3.00 becomes "3".
// The check on decimals comes first, so 10 keeps its own zero.
std::string Number(double value, int decimals) {
    while (decimals > 0 && ToFixedText(value, decimals).ends_with('0')) --decimals;
    return ToFixedText(value, decimals);
}

// The same amount twice gives two equal texts, for which Change leaves out the arrow.
std::string CoinsPerMinute(double amount) { return CoinsPerMinute(amount, amount); }

std::string CoinsPerMinute(double now, double next) {
    // Single precision may leave 77.99999 of 78, and the short form drops fractions.
    const auto whole = [](double amount) { return ScientificNotation::ToShortString(std::round(amount * 100) / 100); };
    return RichTag::Sprite(GlobalConsts::SoftSpriteName) + " " +
           GetTranslation("Window/BuildingUpgrade/PerMinute", Change(whole(now), whole(next)));
}

std::string Gain(std::string_view text) { return Text::Format("<color=#27913F><b>{0}</b></color>", text); }

std::string Change(std::string_view now, std::string_view next) {
    if (next.empty() || next == now) return std::string(now);
    return Text::Format("{0} <sprite name=arrow> {1}", now, Gain(next));
}

std::string Change(double now, double next, int decimals) {
    decimals = DecimalsToTellApart(now, next, decimals);
    return Change(Number(now, decimals), Number(next, decimals));
}

int DecimalsToTellApart(double now, double next, int decimals) {
    // 1.231 and 1.234 both read "1.23" at two decimals, so three are used. One more is the limit:
    // 1.0001 and 1.0002 still look alike, and Change then shows a single number.
    return now != next && Number(now, decimals) == Number(next, decimals) ? decimals + 1 : decimals;
}

std::string Requirement(GameContext& game, BuildingUpgradeType type, const Entity& building) {
    const MissionSlotDefinition& slot = *GetBuildingSlotDef(building);
    if (slot.Managers().empty() || !HasNextLevel(type, building) || IsNextLevelOpen(game, type, building)) return "";
    const BuildingDefinition& kind = *slot.Building();
    const int level = GetUpgradeLevel(type, building);
    // Any type other than Time is held to the income constraint.
    const int needed = type == BuildingUpgradeType::Time
                           ? GetTimeConstraintValue(kind, GetTimeStepIndex(kind, level))
                           : GetIncomeConstraintValue(kind, GetIncomeStepIndex(kind, level));
    const std::string manager = GetTranslation(slot.Managers().front()->NameTerm);
    return needed == 1 ? GetTranslation("Window/BuildingUpgrade/HireFirst", manager)
                       : GetTranslation("Window/BuildingUpgrade/Requirement", manager, needed);
}

std::optional<UpgradeLeap> NextLeap(
    const SlotMultiplierDefinition& ladder, int level, const std::function<std::string(float value)>& reward) {
    // Negative below the first step, so progress then counts from level 0. With steps at 10 and
    // 25, level 16 gives (16 - 10) / (25 - 10) = 0.4, and level 4 gives 4 / 10 = 0.4.
    const int reached = FindStepIndex(ladder.Steps, level);
    if (reached + 1 == std::ssize(ladder.Steps)) return {};

    const BuildingStepDefinition& next = ladder.Steps[reached + 1];
    const int from = reached < 0 ? 0 : ladder.Steps[reached].Level;
    return UpgradeLeap{
        .Level = next.Level,
        .Step = GetTranslation("Window/BuildingUpgrade/NextStep", next.Level),
        .Multiplier = reward(next.Value),
        .Progress = static_cast<float>(level - from) / static_cast<float>(next.Level - from),
    };
}

} // namespace Client::UpgradeTexts
