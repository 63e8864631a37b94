#include "core/text/strings.h"

#include <gtest/gtest.h>

using namespace Vantor;

TEST(Strings, ListsAreJoinedInTheirTextForm) {
    EXPECT_EQ(Text::JoinToString(std::vector{1.5f, 2.f}, ", "), "1.5, 2");
    EXPECT_EQ(Text::JoinToString(std::vector{"", "b"}, ","), ",b");
    EXPECT_EQ(Text::JoinToString(std::vector<int>(), ","), "");
}

TEST(Strings, NumbersAreReadAsPeopleTypeThem) {
    EXPECT_EQ(Text::ParseNumber<int>(" +7 "), 7);
    EXPECT_EQ(Text::ParseNumber<int>("-2147483648"), std::numeric_limits<int>::min());
    for (const char* bad : {"", " ", "+", "+-7", "1 000", "1.5", "2147483648"})
        EXPECT_FALSE(Text::ParseNumber<int>(bad)) << bad;

    EXPECT_EQ(Text::ParseNumber<float>("1,5"), 1.5f);
    EXPECT_EQ(Text::ParseNumber<double>("-2e3"), -2000);
    for (const char* bad : {"1.000,5", "1e99", "0x10"}) EXPECT_FALSE(Text::ParseNumber<float>(bad)) << bad;
}
