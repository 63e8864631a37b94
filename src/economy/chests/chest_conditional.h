#pragma once

#include "economy/finance/rewards/reward.h"

#include <vector>

namespace QEcs {
class GameContext;
class SystemContext;
} // namespace QEcs
namespace Vantor {
class IDbContext;
}

namespace Client {

struct ChestDefinition;

enum class RandomGeneratorMode { MinMax = 1, MinAndProbability = 2 };

// For rules whose rewards depend on how the game stands.
struct ChestConditionalCtx {
    QEcs::SystemContext& SystemContext;
    QEcs::GameContext& GameContext;
    const IDbContext& GameConfigs;
    std::vector<const ChestDefinition*> OpenedBefore = {}; // which GetMinimum reckons with
};

// The least that some rules give.
struct ChestMinimum {
    double Sum = 0;
    bool HasRandom = false; // it may be more

    ChestMinimum& operator+=(const ChestMinimum& other) {
        Sum += other.Sum;
        HasRandom |= other.HasRandom;
        return *this;
    }
};

// One rule of what a chest holds. A kind of rule is a described record with a GetRewards, on whatever floor its rewards
// stand; nothing here has a list of them.
struct ChestConditional {
    virtual ~ChestConditional() = default;

    RandomGeneratorMode Mode = {};
    double Value1 = 0; // the least
    double Value2 = 0; // MinMax: the upper end. MinAndProbability: the chance of one more, from 0 to 1

    virtual std::vector<RewardPtr> GetRewards(const ChestConditionalCtx& ctx) const = 0;
    virtual bool HasAmount() const { return true; }                        // false: the three values above mean nothing
    virtual ChestMinimum GetMinimum(const ChestConditionalCtx& ctx) const; // of what GetRewards would give now

    // An amount, with its fraction; and the bounds of it, added to those of other rules. Without a mode they throw
    // OutOfRangeError.
    double GetRandomAmount() const;
    void CollectMinSum(ChestMinimum& minimum) const;
    void CollectMax(double& maxSum) const;

    // The mode that two values of a spreadsheet stand for.
    static RandomGeneratorMode DetectGeneratorType(double a, double b);

private:
    bool IsMinMax() const;
};

} // namespace Client
