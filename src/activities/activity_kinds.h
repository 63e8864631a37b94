#pragma once

#include "activities/activity_definition.h"
#include "buildings/model/building_components.h"
#include "orders/components.h"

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

// The income of a production building has leapt: it has reached a multiplier step other than its first.
// The second is step 0.
struct PerformBuildingGradeActivityDefinition : IActivityDefinition {
    Group& Watched(GameContext& game) const override;
    std::optional<int> StepOf(const Entity& entity, AnyComponent changed) const override;
    std::int64_t GetApproximateScoresForLevel(const Group& watched, const IDbContext& configs) const override;
};

// A level of each building that has all these components.
template <Component Level, Component... Marks> struct LevelActivityDefinition : IActivityDefinition {
    Group& Watched(GameContext& game) const override { return game.AllOf<Marks..., Level>(); }
    std::optional<int> StepOf(const Entity&, AnyComponent changed) const override {
        return changed.As<Level>() ? std::optional(PlainStep) : std::nullopt;
    }
    std::int64_t GetApproximateScoresForLevel(const Group& watched, const IDbContext&) const override {
        std::int64_t levels = 0;
        for (const Entity& building : watched) levels += std::max(0, building.GetValue<Level>() - 1);
        return levels * std::max(0, ActivityScore);
    }
};

// A sector's income and time level rise together, and score once, as a level of its traps.
struct UpgradeBuildingActivityDefinition : LevelActivityDefinition<CLevelIncome, CBuildingProdType> {};
struct UpgradeBuildingTimeActivityDefinition : LevelActivityDefinition<CLevelTime, CBuildingProdType> {};
struct UpgradeTrapsActivityDefinition : LevelActivityDefinition<CLevelTime, CBuildingSectorType> {};
struct UpgradeWarehouseCapacityActivityDefinition : LevelActivityDefinition<CLevelWarehouseCapacity> {};

// A manager has been hired or trained.
struct UpgradeManagerActivityDefinition : IActivityDefinition {
    Group& Watched(GameContext& game) const override;
};

// An order has paid its reward. It scores then, not at the tap before: a claim is not saved, and after a restart
// between the two it is made again.
template <TradeOrderType OrderType> struct OrderActivityDefinition : IActivityDefinition {
    Group& Watched(GameContext& game) const override { return game.AllOf<CTradeOrder, CRequestOrderProcessReward>(); }
    std::optional<int> StepOf(const Entity& order, AnyComponent changed) const override {
        const bool hasPaid = changed.As<CRequestOrderProcessReward>() && GetOrderType(order) == OrderType;
        return hasPaid ? std::optional(PlainStep) : std::nullopt;
    }
};

struct CompleteManualOrderActivityDefinition : OrderActivityDefinition<TradeOrderType::Manual> {};
struct CompleteSpecialOrderActivityDefinition : OrderActivityDefinition<TradeOrderType::Special> {};

} // namespace Client
