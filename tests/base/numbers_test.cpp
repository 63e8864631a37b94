/*
 * Checks how numbers become text and how floating-point values become whole numbers, with the edge
 * cases of each.
 */
#include "base/text/numbers.h"

#include <gtest/gtest.h>

#include <cmath>
#include <limits>

using namespace Vantor;

TEST(Numbers, PrintWithAPointAndNoTrailingZeros) {
    EXPECT_EQ(ToText(0.1f), "0.1");
    EXPECT_EQ(ToText(1234567.9f), "1234568");
    EXPECT_EQ(ToText(-2.5e-9f), "-2.5e-09");
    EXPECT_EQ(ToText(0.1), "0.1");
    EXPECT_EQ(ToText(123456789.125), "123456789.125");

    EXPECT_EQ(ToFixedText(-1234.5, 2), "-1234.50");
    // Rounds to zero, and the minus sign goes with it.
    EXPECT_EQ(ToFixedText(-0.004, 2), "0.00");
    EXPECT_EQ(ToFixedText(1e15, 0), "1000000000000000");
}

TEST(Numbers, BecomeWholeWithoutLeavingTheRange) {
    // Halves go to the even neighbour: 2.5 to 2, 3.5 to 4, -1.5 to -2.
    for (const auto& [value, rounded] : {std::pair(2.5, 2.0), {3.5, 4.0}, {-1.5, -2.0}, {-0.4, 0.0}, {2.51, 3.0}})
        EXPECT_EQ(Round(value), rounded);

    constexpr int lowest = std::numeric_limits<int>::min(), highest = std::numeric_limits<int>::max();
    EXPECT_EQ(ToInt(-2.9), -2);
    EXPECT_EQ(ToInt(2147483647.9), highest);
    EXPECT_EQ(ToInt(-1e300), lowest);
    EXPECT_EQ(ToInt(std::nan("")), 0);
    EXPECT_EQ(ToInt64(9007199254740993.0), 9007199254740992);
    // This is 2^63, one more than the highest long long, so it is clamped.
    EXPECT_EQ(ToInt64(9223372036854775808.0), std::numeric_limits<long long>::max());
    EXPECT_EQ(ToInt64(-std::numeric_limits<double>::infinity()), std::numeric_limits<long long>::min());
}
