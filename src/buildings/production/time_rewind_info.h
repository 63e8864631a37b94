#pragma once

#include "base/math/big_int.h"
#include "ecs/components/component.h"

namespace Client {

// The coins for a stretch of time that was not played.
struct TimeRewindInfo {
    BigInt SoftIncome;
    Dictionary<EntityWeakRef, BigInt> AccumulatedIncome = {}; // by building; empty unless it was asked for

    // Two stretches as one.
    friend TimeRewindInfo operator+(TimeRewindInfo sum, const TimeRewindInfo& other) {
        sum.SoftIncome += other.SoftIncome;
        for (const auto& [building, coins] : other.AccumulatedIncome)
            sum.AccumulatedIncome.Set(building, sum.AccumulatedIncome.Get(building) + coins);
        return sum;
    }
};

} // namespace Client
