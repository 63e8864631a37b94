#include "core/text/strings.h"

#include <gmock/gmock.h>

using namespace Vantor;
using testing::ElementsAre;
using testing::IsEmpty;

TEST(Strings, LongTextsEndInAnEllipsis) {
    struct Case {
        const char* Text;
        int MaxLength;
        const char* Result;
    };
    for (const auto& [text, maxLength, result] : {
             Case{"harbor", 6, "harbor"}, Case{"harbor", 5, "ha..."}, Case{"harbor", 3, "har"}, Case{"harbor", 0, ""},
             Case{"harbor", -1, ""}, Case{"гавань", 5, "га..."}, // characters, not bytes
         })
        EXPECT_EQ(Text::ClampWithEllipsis(text, maxLength), result) << text << " " << maxLength;
}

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

TEST(Strings, ListsOfNumbersAreReadWholeOrNotAtAll) {
    EXPECT_THAT(Text::SplitIntArray("1,,2,", ','), ElementsAre(1, 2));
    EXPECT_THAT(Text::SplitIntArray("1,x", ','), IsEmpty());
    EXPECT_THAT(Text::SplitFloatArray("1,5;2", ';'), ElementsAre(1.5f, 2.f));
}

TEST(Strings, ReplacesInAnyLetterCaseOrAtAPosition) {
    EXPECT_EQ(Text::ReplaceIgnoreCase("Tug, TUG and Boat", "tug", "tugs"), "tugs, tugs and Boat");
    EXPECT_EQ(Text::ReplaceIgnoreCase("Tug", "", "x"), "Tug");
    EXPECT_EQ(Text::ReplaceAt("мол", 2, "й"), "мой");
    for (const int outside : {-1, 3}) EXPECT_ANY_THROW(Text::ReplaceAt("мол", outside, "й"));
    EXPECT_EQ(Text::SplitLongArray("5000000000,,1", ','), (std::vector{5000000000LL, 1LL}));
}
