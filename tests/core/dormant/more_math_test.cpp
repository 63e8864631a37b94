/*
 * Checks throwing curves, sums of series and the comparison of floats with small known results.
 */
#include "core/dormant/more_math.h"

#include <gtest/gtest.h>

using namespace Vantor;

TEST(MoreMath, ThrownThingsFlyAlongAParabola) {
    EXPECT_EQ(Parabola1D(2, 0), 0);
    EXPECT_EQ(Parabola1D(2, 0.5f), 2);
    EXPECT_EQ(Parabola1D(2, 1), 0);
    // Halfway along the line is (5, 1), and the full height of 5 comes on top.
    EXPECT_EQ(Parabola2D({0, 0}, {10, 2}, 5, 0.5f), glm::vec2(5, 6));
    EXPECT_EQ(Parabola2D({0, 0}, {10, 2}, 5, 1.5f), glm::vec2(10, 2 - 15)); // falls on past the end
}

TEST(MoreMath, StepsOfASeriesCostMoreAndMore) {
    EXPECT_EQ(ArithmeticProgression(5, 3, 1), 5);
    EXPECT_EQ(ArithmeticProgressionSum(1, 1, 1, 4), 10);
    // The terms are 1, 3, 5, 7; the sum starts at the third and takes two.
    EXPECT_EQ(ArithmeticProgressionSum(1, 2, 3, 2), 5 + 7);
    EXPECT_EQ(GeometricProgressionSum(1, 2, 1, 4), 15);
    EXPECT_EQ(GeometricProgressionSum(1, 3, 2, 2), 3 + 9);
    // With a ratio of 1 the usual formula would divide by zero, yet the sum must be 4 * 3.
    EXPECT_EQ(GeometricProgressionSum(3, 1, 2, 4), 12);
}

TEST(MoreMath, TinyDifferencesDoNotCount) {
    EXPECT_TRUE(EqualsEpsilon(1.f, 1.0000005f));
    EXPECT_FALSE(EqualsEpsilon(0.f, 0.000001f));
}
