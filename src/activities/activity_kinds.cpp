/*
 * Tells for several kinds of progress which group to watch and how much wind its present state
 * stands for. Scoring as it happens goes through Watched and StepOf, while the estimate walks or
 * counts the whole group at once. Managers keep the base's estimate of 0, so they add nothing to a
 * refund.
 */
#include "activities/activity_kinds.h"

#include "buildings/model/children.h"
#include "buildings/model/manager_components.h"
#include "buildings/model/sector_components.h"

namespace Client {

namespace {

// What an island begins with counts for nothing in an estimate: a sector with its first trap, and a building.
constexpr int FreeBuildings = 2, FreeTraps = 1;

// Each factor is held at 0 or above by itself: -1 steps at a score of -5 would otherwise multiply
// to 5.
std::int64_t ScoresFor(std::int64_t steps, int score) { return std::max<std::int64_t>(0, steps) * std::max(0, score); }

} // namespace

// Opening

Group& OpenBuildingActivityDefinition::Watched(GameContext& game) const { return game.AllOf<CBuilding, COpened>(); }

std::int64_t OpenBuildingActivityDefinition::GetApproximateScoresForLevel(
    const Group& watched, const IDbContext&) const {
    // Opened buildings of other types are left out. Five that count, at a score of 10, give (5 -
    // 2) * 10 = 30.
    int opened = 0;
    for (const Entity& building : watched)
        opened += building.Has<CBuildingProdType>() || building.Has<CBuildingSectorType>();
    return ScoresFor(opened - FreeBuildings, ActivityScore);
}

Group& OpenTrapsActivityDefinition::Watched(GameContext& game) const { return game.AllOf<CGPoint, COpened>(); }

std::int64_t OpenTrapsActivityDefinition::GetApproximateScoresForLevel(const Group& watched, const IDbContext&) const {
    return ScoresFor(watched.Count() - FreeTraps, ActivityScore);
}

// Leaps of income

Group& PerformBuildingGradeActivityDefinition::Watched(GameContext& game) const {
    return game.AllOf<CBuilding, CBuildingProdType, CLevelIncome>();
}

std::optional<int> PerformBuildingGradeActivityDefinition::StepOf(const Entity& entity, AnyComponent changed) const {
    if (!changed.As<CLevelIncome>()) return std::nullopt;
    const auto& steps = GetBuildingSlotDef(entity)->Multiplier->Steps;
    const int level = entity.GetValue<CLevelIncome>();
    const int reached = FindStepIndex(steps, level);
    // Take steps at levels 1, 10 and 25. If level 10 finds index 1, it is step 0; if level 11
    // finds the same index, it is not that step's own level and scores nothing.
    return reached >= 1 && steps[reached].Level == level ? std::optional(reached - 1) : std::nullopt;
}

std::int64_t PerformBuildingGradeActivityDefinition::GetApproximateScoresForLevel(
    const Group& watched, const IDbContext& configs) const {
    std::int64_t scores = 0;
    for (const Entity& building : watched) {
        const int grades =
            FindStepIndex(GetBuildingSlotDef(building)->Multiplier->Steps, building.GetValue<CLevelIncome>());
        // Leaps can differ in their extras, so they are summed one by one: index 3 gives steps 0,
        // 1 and 2, as StepOf numbers them.
        for (int grade = 0; grade < grades; ++grade) scores += ScoreOf(grade, configs);
    }
    return std::max<std::int64_t>(0, scores);
}

// Managers

Group& UpgradeManagerActivityDefinition::Watched(GameContext& game) const {
    return game.AllOf<CManager, CManagerLevel>();
}

} // namespace Client
