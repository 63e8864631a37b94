/*
 * Checks text helpers for shortening, number lists and replacing. Cyrillic samples, whose letters
 * take two bytes each in UTF-8, show that lengths and positions count characters.
 */
#include "core/dormant/more_strings.h"

#include <gmock/gmock.h>

using namespace Vantor;
using testing::ElementsAre;
using testing::IsEmpty;

TEST(MoreStrings, LongTextsEndInAnEllipsis) {
    struct Case {
        const char* Text;
        int MaxLength;
        const char* Result;
    };
    // The dots count towards the limit: 5 leaves two letters and three dots. At 3 no letter would
    // remain, so the text is simply cut.
    for (const auto& [text, maxLength, result] : {
             Case{"harbor", 6, "harbor"}, Case{"harbor", 5, "ha..."}, Case{"harbor", 3, "har"}, Case{"harbor", 0, ""},
             Case{"harbor", -1, ""}, Case{"гавань", 5, "га..."}, // characters, not bytes
         })
        EXPECT_EQ(Text::ClampWithEllipsis(text, maxLength), result) << text << " " << maxLength;
}

TEST(MoreStrings, ListsOfNumbersAreReadWholeOrNotAtAll) {
    EXPECT_THAT(Text::SplitIntArray("1,,2,", ','), ElementsAre(1, 2));
    // One bad entry empties the whole list, while empty entries are just skipped.
    EXPECT_THAT(Text::SplitIntArray("1,x", ','), IsEmpty());
    EXPECT_THAT(Text::SplitFloatArray("1,5;2", ';'), ElementsAre(1.5f, 2.f));
}

TEST(MoreStrings, ReplacesInAnyLetterCaseOrAtAPosition) {
    EXPECT_EQ(Text::ReplaceIgnoreCase("Tug, TUG and Boat", "tug", "tugs"), "tugs, tugs and Boat");
    // An empty search text changes nothing, although it could be found at any position.
    EXPECT_EQ(Text::ReplaceIgnoreCase("Tug", "", "x"), "Tug");
    EXPECT_EQ(Text::ReplaceAt("мол", 2, "й"), "мой");
    for (const int outside : {-1, 3}) EXPECT_ANY_THROW(Text::ReplaceAt("мол", outside, "й"));
    EXPECT_EQ(Text::SplitLongArray("5000000000,,1", ','), (std::vector{5000000000LL, 1LL}));
}
