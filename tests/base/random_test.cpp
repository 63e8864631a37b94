/*
 * Checks the numbers drawn from a fixed seed, the ends of the ranges and the evenness of the
 * draws. A Random built from a function takes its raw bits from there, which lets a test force the
 * lowest and the highest draw.
 */
#include "base/math/random.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <array>
#include <cmath>
#include <limits>

using namespace Vantor;

TEST(Random, IsTheSameForASeedOnEveryMachine) {
    Random random(7);
    // Braces make the draws run from left to right, which the expected numbers rely on.
    const std::array ints = {random.Int(0, 1000), random.Int(-1000, 0), random.Int(0, std::numeric_limits<int>::max())};
    EXPECT_THAT(ints, testing::ElementsAre(389, -984, 1934368831));
    EXPECT_EQ(random.Float(-1, 1), 0.165860593f);
    EXPECT_EQ(random.Double(), 0.45244189501146836);

    Random copy = random;
    EXPECT_EQ(copy.Double(), random.Double());
    EXPECT_NE(Random(8).Double(), Random(7).Double());
}

TEST(Random, EndsWhereItsRangesSay) {
    constexpr int lowest = std::numeric_limits<int>::min(), highest = std::numeric_limits<int>::max();
    Random low([] { return 0ull; }), high([] { return ~0ull; });
    EXPECT_EQ(low.Int(-3, 4), -3);
    // Int leaves out its upper bound, while Float below can reach it.
    EXPECT_EQ(high.Int(-3, 4), 3);
    EXPECT_EQ(low.Int(lowest, highest), lowest);
    EXPECT_EQ(high.Int(lowest, highest), highest - 1);
    EXPECT_EQ(high.Int(5, 5), 5);
    // A range with nothing in it gives its first bound.
    EXPECT_EQ(high.Int(5, 2), 5);

    EXPECT_EQ(low.Double(), 0);
    EXPECT_EQ(high.Double(), std::nextafter(1.0, 0.0));

    constexpr float most = std::numeric_limits<float>::max();
    // The distance from -most to most does not fit a float, and 1e30 to 1 runs backwards.
    for (const auto& [a, b] : {std::pair(0.1f, 0.7f), {-most, most}, {1e30f, 1.f}, {-1e-30f, 3.f}, {2.f, 2.f}}) {
        EXPECT_EQ(low.Float(a, b), a);
        EXPECT_EQ(high.Float(a, b), b);
    }
}

TEST(Random, DrawsEverythingEquallyOften) {
    Random random(1);
    std::array<int, 6> ints{}, floats{};
    for (int i = 0; i < 60'000; ++i) {
        ++ints[static_cast<std::size_t>(random.Int(0, 6))];
        // Float may return its upper bound, so 5.999 keeps the index at 5 or below. Each slot
        // expects about 60,000 / 6 = 10,000.
        ++floats[static_cast<std::size_t>(random.Float(0, 5.999f))];
    }
    EXPECT_THAT(ints, testing::Each(testing::AllOf(testing::Gt(9'700), testing::Lt(10'300))));
    EXPECT_THAT(floats, testing::Each(testing::AllOf(testing::Gt(9'700), testing::Lt(10'300))));
}
