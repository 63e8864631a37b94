#include "activities/activity_kinds.h"

#include "buildings/model/children.h"
#include "buildings/model/manager_components.h"
#include "buildings/model/sector_components.h"
#include "orders/components.h"

namespace Client {

namespace {

// What an island begins with counts for nothing in an estimate: a sector with its first trap, and a building.
constexpr int FreeBuildings = 2, FreeTraps = 1;

std::optional<int> PlainStepIf(bool scores) {
    return scores ? std::optional(IActivityDefinition::PlainStep) : std::nullopt;
}

std::optional<int> StepOfOrder(const Entity& order, AnyComponent changed, TradeOrderType type) {
    return PlainStepIf(changed.As<CRequestOrderProcessReward>() && order.GetValue<CTradeOrder>()->OrderType == type);
}

std::int64_t ScoresFor(std::int64_t steps, int score) { return std::max<std::int64_t>(0, steps) * std::max(0, score); }

template <Component Level> std::int64_t ScoresForLevels(const Group& buildings, int score) {
    std::int64_t scores = 0;
    for (const Entity& building : buildings) scores += ScoresFor(building.GetValue<Level>() - 1, score);
    return scores;
}

} // namespace

// Opening

Group& OpenBuildingActivityDefinition::Watched(GameContext& game) const { return game.AllOf<CBuilding, COpened>(); }

std::int64_t OpenBuildingActivityDefinition::GetApproximateScoresForLevel(
    const Group& watched, const IDbContext&) const {
    int opened = 0;
    for (const Entity& building : watched)
        opened += building.Has<CBuildingProdType>() || building.Has<CBuildingSectorType>();
    return ScoresFor(opened - FreeBuildings, ActivityScore);
}

Group& OpenTrapsActivityDefinition::Watched(GameContext& game) const { return game.AllOf<CGPoint, COpened>(); }

std::int64_t OpenTrapsActivityDefinition::GetApproximateScoresForLevel(const Group& watched, const IDbContext&) const {
    return ScoresFor(watched.Count() - FreeTraps, ActivityScore);
}

// New looks

Group& PerformBuildingGradeActivityDefinition::Watched(GameContext& game) const {
    return game.AllOf<CBuilding, CBuildingProdType, CLevelIncome>();
}

std::optional<int> PerformBuildingGradeActivityDefinition::StepOf(const Entity& entity, AnyComponent changed) const {
    if (!changed.As<CLevelIncome>()) return std::nullopt;
    const auto& steps = GetBuildingSlotDef(entity)->Multiplier->Steps;
    const int level = entity.GetValue<CLevelIncome>();
    const int reached = FindStepIndex(steps, level);
    return reached >= 1 && steps[reached].Level == level ? std::optional(reached - 1) : std::nullopt;
}

std::int64_t PerformBuildingGradeActivityDefinition::GetApproximateScoresForLevel(
    const Group& watched, const IDbContext& configs) const {
    std::int64_t scores = 0;
    for (const Entity& building : watched) {
        const int grades =
            FindStepIndex(GetBuildingSlotDef(building)->Multiplier->Steps, building.GetValue<CLevelIncome>());
        for (int grade = 0; grade < grades; ++grade) scores += ScoreOf(grade, configs);
    }
    return std::max<std::int64_t>(0, scores);
}

// Levels. A sector's income and time level rise together, and score once, as a level of its traps.

Group& UpgradeBuildingActivityDefinition::Watched(GameContext& game) const {
    return game.AllOf<CBuildingProdType, CLevelIncome>();
}

std::optional<int> UpgradeBuildingActivityDefinition::StepOf(const Entity&, AnyComponent changed) const {
    return PlainStepIf(changed.As<CLevelIncome>());
}

std::int64_t UpgradeBuildingActivityDefinition::GetApproximateScoresForLevel(
    const Group& watched, const IDbContext&) const {
    return ScoresForLevels<CLevelIncome>(watched, ActivityScore);
}

Group& UpgradeBuildingTimeActivityDefinition::Watched(GameContext& game) const {
    return game.AllOf<CBuildingProdType, CLevelTime>();
}

std::optional<int> UpgradeBuildingTimeActivityDefinition::StepOf(const Entity&, AnyComponent changed) const {
    return PlainStepIf(changed.As<CLevelTime>());
}

std::int64_t UpgradeBuildingTimeActivityDefinition::GetApproximateScoresForLevel(
    const Group& watched, const IDbContext&) const {
    return ScoresForLevels<CLevelTime>(watched, ActivityScore);
}

Group& UpgradeTrapsActivityDefinition::Watched(GameContext& game) const {
    return game.AllOf<CBuildingSectorType, CLevelTime>();
}

std::optional<int> UpgradeTrapsActivityDefinition::StepOf(const Entity&, AnyComponent changed) const {
    return PlainStepIf(changed.As<CLevelTime>());
}

std::int64_t UpgradeTrapsActivityDefinition::GetApproximateScoresForLevel(
    const Group& watched, const IDbContext&) const {
    return ScoresForLevels<CLevelTime>(watched, ActivityScore);
}

Group& UpgradeWarehouseCapacityActivityDefinition::Watched(GameContext& game) const {
    return game.AllOf<CLevelWarehouseCapacity>();
}

std::int64_t UpgradeWarehouseCapacityActivityDefinition::GetApproximateScoresForLevel(
    const Group& watched, const IDbContext&) const {
    return ScoresForLevels<CLevelWarehouseCapacity>(watched, ActivityScore);
}

// Managers and orders. An order scores as it pays, not at the tap before: a claim is not saved, and after a restart
// between the two it is made again.

Group& UpgradeManagerActivityDefinition::Watched(GameContext& game) const {
    return game.AllOf<CManager, CManagerLevel>();
}

Group& CompleteManualOrderActivityDefinition::Watched(GameContext& game) const {
    return game.AllOf<CTradeOrder, CRequestOrderProcessReward>();
}

std::optional<int> CompleteManualOrderActivityDefinition::StepOf(const Entity& entity, AnyComponent changed) const {
    return StepOfOrder(entity, changed, TradeOrderType::Manual);
}

Group& CompleteSpecialOrderActivityDefinition::Watched(GameContext& game) const {
    return game.AllOf<CTradeOrder, CRequestOrderProcessReward>();
}

std::optional<int> CompleteSpecialOrderActivityDefinition::StepOf(const Entity& entity, AnyComponent changed) const {
    return StepOfOrder(entity, changed, TradeOrderType::Special);
}

} // namespace Client
