#include "base/math/big_int.h"
#include "core/math.h"
#include "core/values/range.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace Vantor;

TEST(Math, ThrownThingsFlyAlongAParabola) {
    EXPECT_EQ(Parabola1D(2, 0), 0);
    EXPECT_EQ(Parabola1D(2, 0.5f), 2);
    EXPECT_EQ(Parabola1D(2, 1), 0);
    EXPECT_EQ(Parabola2D({0, 0}, {10, 2}, 5, 0.5f), glm::vec2(5, 6));
    EXPECT_EQ(Parabola2D({0, 0}, {10, 2}, 5, 1.5f), glm::vec2(10, 2 - 15)); // falls on past the end
}

TEST(Math, StepsOfASeriesCostMoreAndMore) {
    EXPECT_EQ(ArithmeticProgression(5, 3, 1), 5);
    EXPECT_EQ(ArithmeticProgressionSum(1, 1, 1, 4), 10);
    EXPECT_EQ(ArithmeticProgressionSum(1, 2, 3, 2), 5 + 7);
    EXPECT_EQ(GeometricProgressionSum(1, 2, 1, 4), 15);
    EXPECT_EQ(GeometricProgressionSum(1, 3, 2, 2), 3 + 9);
    EXPECT_EQ(GeometricProgressionSum(3, 1, 2, 4), 12);
}

TEST(Math, BigNumbersAreDividedWithFractions) {
    EXPECT_EQ(Divide(10, 4), 2.5);
    EXPECT_EQ(Divide(7, 100), 0.07);
    EXPECT_EQ(Divide(0, 5), 0);
    EXPECT_EQ(Divide(5, 0), INFINITY);
    EXPECT_TRUE(std::isnan(Divide(0, 0)));

    const BigInt beyondDoubles = *BigInt::Parse("1" + std::string(400, '0'));
    EXPECT_EQ(Divide(beyondDoubles, beyondDoubles), 1);
    EXPECT_NEAR(Divide(beyondDoubles, beyondDoubles * 4), 0.25, 1e-9);
    EXPECT_NEAR(Divide(*BigInt::Parse("1" + std::string(300, '0')), beyondDoubles) * 1e100, 1, 1e-9);
}

TEST(Ranges, Reckon) {
    EXPECT_EQ(Range(5, 2).Length(), 4);
    EXPECT_EQ(Range(1, 2).GetMiddle(), 2);
    EXPECT_EQ(Range(2, 3).GetMiddle(), 2);
    EXPECT_EQ(Range(2, 3).Lerp(0.5f), 2.5f);
    EXPECT_EQ(RangeF(0, 10).ClampDelta(8, 5), 2);
    EXPECT_EQ(RangeF(0, 10).ClampDelta(3, -5), -3);
    EXPECT_EQ(RangeF(1, 2) * -1, RangeF(-2, -1));
    EXPECT_EQ(RangeF(4, 8) / RangeF(1, 4), RangeF(2, 4));
    EXPECT_TRUE(EqualsEpsilon(1.f, 1.0000005f));
    EXPECT_FALSE(EqualsEpsilon(0.f, 0.000001f));
}
