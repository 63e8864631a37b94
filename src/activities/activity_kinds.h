#pragma once

#include "activities/activity_definition.h"

// All that raises wind.
namespace Client {

// A production building or a sector has been opened.
struct OpenBuildingActivityDefinition : IActivityDefinition {
    Group& Watched(GameContext& game) const override;
    std::int64_t GetApproximateScoresForLevel(const Group& watched, const IDbContext& configs) const override;
};

// A trap has been set.
struct OpenTrapsActivityDefinition : IActivityDefinition {
    Group& Watched(GameContext& game) const override;
    std::int64_t GetApproximateScoresForLevel(const Group& watched, const IDbContext& configs) const override;
};

// A production building has reached a multiplier step other than its first, and with it a new look.
// The second is step 0.
struct PerformBuildingGradeActivityDefinition : IActivityDefinition {
    Group& Watched(GameContext& game) const override;
    std::optional<int> StepOf(const Entity& entity, AnyComponent changed) const override;
    std::int64_t GetApproximateScoresForLevel(const Group& watched, const IDbContext& configs) const override;
};

// An income level of a production building.
struct UpgradeBuildingActivityDefinition : IActivityDefinition {
    Group& Watched(GameContext& game) const override;
    std::optional<int> StepOf(const Entity& entity, AnyComponent changed) const override;
    std::int64_t GetApproximateScoresForLevel(const Group& watched, const IDbContext& configs) const override;
};

// A time level of a production building.
struct UpgradeBuildingTimeActivityDefinition : IActivityDefinition {
    Group& Watched(GameContext& game) const override;
    std::optional<int> StepOf(const Entity& entity, AnyComponent changed) const override;
    std::int64_t GetApproximateScoresForLevel(const Group& watched, const IDbContext& configs) const override;
};

// A level of a sector.
struct UpgradeTrapsActivityDefinition : IActivityDefinition {
    Group& Watched(GameContext& game) const override;
    std::optional<int> StepOf(const Entity& entity, AnyComponent changed) const override;
    std::int64_t GetApproximateScoresForLevel(const Group& watched, const IDbContext& configs) const override;
};

// A level of the warehouse.
struct UpgradeWarehouseCapacityActivityDefinition : IActivityDefinition {
    Group& Watched(GameContext& game) const override;
    std::int64_t GetApproximateScoresForLevel(const Group& watched, const IDbContext& configs) const override;
};

// A manager has been hired or trained.
struct UpgradeManagerActivityDefinition : IActivityDefinition {
    Group& Watched(GameContext& game) const override;
};

// An order has paid its reward.
struct CompleteManualOrderActivityDefinition : IActivityDefinition {
    Group& Watched(GameContext& game) const override;
    std::optional<int> StepOf(const Entity& entity, AnyComponent changed) const override;
};

// The same for a special one.
struct CompleteSpecialOrderActivityDefinition : IActivityDefinition {
    Group& Watched(GameContext& game) const override;
    std::optional<int> StepOf(const Entity& entity, AnyComponent changed) const override;
};

} // namespace Client
