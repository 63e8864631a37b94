#include "framework/text/rich_tag.h"

#include <gtest/gtest.h>

using namespace Vantor;

TEST(RichTag, NestsItsTags) {
    EXPECT_EQ(RichTag::BigNumber("5"), "<size=120%><color=#48cd6f>5</color></size>");
    EXPECT_EQ(RichTag::Colored({1, 0, 0, 0.5f}, RichTag::Bold("{0}")), "<color=#FF0000><b>{0}</b></color>");
    EXPECT_EQ(
        RichTag::BigSprite("soft", 150, 0.2f), R"(<voffset=0.2em><size=150%><sprite name="soft"></size></voffset>)");
    EXPECT_EQ(RichTag::BigSpriteIndent("soft", 150, -10, 5.5f),
        R"(<voffset=-10em><size=150%><sprite name="soft"><indent=5.5%></size></voffset>)");
}
