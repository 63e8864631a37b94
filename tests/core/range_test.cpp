#include "core/values/range.h"

#include <gtest/gtest.h>

using namespace Vantor;

TEST(Ranges, Reckon) {
    EXPECT_EQ(Range(5, 2).Length(), 4);
    EXPECT_EQ(Range(1, 2).GetMiddle(), 2);
    EXPECT_EQ(Range(2, 3).GetMiddle(), 2);
    EXPECT_EQ(Range(2, 3).Lerp(0.5f), 2.5f);
    EXPECT_EQ(RangeF(0, 10).ClampDelta(8, 5), 2);
    EXPECT_EQ(RangeF(0, 10).ClampDelta(3, -5), -3);
    EXPECT_EQ(RangeF(1, 2) * -1, RangeF(-2, -1));
    EXPECT_EQ(RangeF(4, 8) / RangeF(1, 4), RangeF(2, 4));
}
