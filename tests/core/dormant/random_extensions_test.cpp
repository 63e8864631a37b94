/*
 * Checks random draws for their bounds and weights. Rare edges are reached directly with two
 * generators that give a constant, and the spread of ordinary draws is collected from a seeded
 * one. Steps and weights are covered in the same two ways.
 */
#include "core/dormant/random_extensions.h"

#include <gmock/gmock.h>

#include <climits>
#include <set>

using namespace Vantor;
using testing::ElementsAre;

namespace {

// All bits clear or all bits set, which stand for the smallest and the largest possible draw.
Random lowest([] { return 0ull; }), highest([] { return ~0ull; });

std::set<int> Outcomes(const std::function<int(Random&)>& draw) {
    Random random(7);
    std::set<int> seen;
    // With at most five outcomes per case here, 200 draws meet each of them, and the fixed seed
    // keeps the result the same.
    for (int i = 0; i < 200; ++i) seen.insert(draw(random));
    return seen;
}

} // namespace

TEST(RandomExtensions, DrawsReachBothBoundsAndNoFurther) {
    EXPECT_THAT(Outcomes([](Random& random) { return RandomRange(random, 3, 1); }), ElementsAre(1, 2, 3));
    // The step gives multiples of 5 inside the bounds, not steps counted from -7. The bounds may
    // come in either order.
    EXPECT_THAT(Outcomes([](Random& random) { return RandomRange(random, 12, -7, 5); }), ElementsAre(-5, 0, 5, 10));
    EXPECT_THAT(Outcomes([](Random& random) { return GetRandom(Range(-7, 7), random, 5); }), ElementsAre(-5, 0, 5));
    EXPECT_THAT(Outcomes(RandomBool), ElementsAre(0, 1));
    EXPECT_EQ(GetRandom(Range(1, 9), highest, 0), 0);
    // This range has 2^32 values, more than an int can count.
    EXPECT_EQ(GetRandom(Range(INT_MIN, INT_MAX), highest), INT_MAX);
    EXPECT_EQ(RandomRange(highest, std::int64_t{0}, INT64_MAX - 9), INT64_MAX - 9);
    EXPECT_EQ(GetRandom(RangeF(1, 2), lowest), 1);
    EXPECT_EQ(RandomPercent(highest), 100);
}

TEST(RandomExtensions, WhatHasNoWeightNeverComes) {
    const std::vector<float> weights{0, 1, 3, 0}, none{0, 0, 0, 0};
    // Even the smallest draw must pass over the leading zero weight, and the largest must stop
    // before the trailing one.
    EXPECT_EQ(RandomWeight(weights, lowest, std::identity()), &weights[1]);
    EXPECT_EQ(RandomWeight(weights, highest, std::identity()), &weights[2]);
    EXPECT_EQ(RandomWeight(none, highest, std::identity()), nullptr);

    const std::vector items{1, 2, 3, 4};
    EXPECT_THAT(Outcomes([&](Random& random) { return *RandomItem(items, weights, random); }), ElementsAre(2, 3));
    // When all weights are zero, RandomItem still picks among all items, whereas RandomWeight
    // gives nullptr.
    EXPECT_THAT(Outcomes([&](Random& random) { return *RandomItem(items, none, random); }), ElementsAre(1, 2, 3, 4));
    // Three weights for four items do not match.
    EXPECT_THROW(RandomItem(items, std::span(weights).first(3)), OutOfRangeError);
}
