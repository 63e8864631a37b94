/*
 * Pins down the exact text of rich tags, reward amounts, percentages and minute counts, including
 * how each one rounds.
 */
#include "framework/dormant/more_number_texts.h"
#include "framework/dormant/more_rich_tags.h"
#include "framework/dormant/more_time_texts.h"

#include <gtest/gtest.h>

#include <limits>

using namespace Vantor;
using namespace ScientificNotation;

TEST(MoreRichTags, NestTheOthers) {
    EXPECT_EQ(RichTag::BigNumber("5"), "<size=120%><color=#48cd6f>5</color></size>");
    EXPECT_EQ(RichTag::BigSpriteIndent("soft", 150, -10, 5.5f),
        R"(<voffset=-10em><size=150%><sprite name="soft"><indent=5.5%></size></voffset>)");
}

TEST(MoreNumberTexts, WriteRewardsAndPercents) {
    EXPECT_EQ(FormatRewardValue(15000, false), "15.0 a");
    EXPECT_EQ(FormatRewardValue(15000, true), "15000+");
    EXPECT_EQ(FormatRewardValue(5, 8, true), "5-8");
    // The first form keeps two decimals, the second cuts the fraction off, so 12.9 becomes 12.
    EXPECT_EQ(GetPercentString(12.5f) + GetIntPercentString(12.9), "12.50%12%");
}

TEST(MoreTimeTexts, CountMinutes) {
    // Seconds are rounded up before the unit is chosen, so 59.5 is already "1m", but whole minutes
    // are rounded down: 185 gives "3m". Hours are not split off, and negative time counts as zero.
    // The first entry spells out std::pair so that the list's type can be deduced.
    for (const auto& [seconds, text] : {std::pair(-5.0, "0s"), {58.2, "59s"}, {59.5, "1m"}, {185, "3m"}, {3725, "62m"},
             {std::numeric_limits<float>::max(), "∞"}})
        EXPECT_EQ(ToLocalizedMinutes(seconds), text);
}
