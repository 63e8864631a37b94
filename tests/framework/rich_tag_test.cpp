/*
 * Checks that the tags of rich texts close in reverse order, and that a colour loses its alpha.
 */
#include "framework/text/rich_tag.h"

#include <gtest/gtest.h>

using namespace Vantor;

TEST(RichTag, NestsItsTags) {
    EXPECT_EQ(RichTag::Colored({1, 0, 0, 0.5f}, RichTag::Bold("{0}")), "<color=#FF0000><b>{0}</b></color>");
    EXPECT_EQ(
        RichTag::BigSprite("soft", 150, 0.2f), R"(<voffset=0.2em><size=150%><sprite name="soft"></size></voffset>)");
}
