/*
 * Checks that closing is blocked until the helper's delay of 1 second has passed, counted from the
 * latest Start, and that Stop ends the wait without allowing it.
 */
#include "ui/dormant/close_with_delay_helper.h"
#include "ui/sample_screens.h"

namespace Samples {

using CloseWithDelayTest = ScreensTest;

TEST_F(CloseWithDelayTest, APopupCanBeKeptOpenForAWhile) {
    CloseWithDelayHelper helper(View, 1);
    helper.Start();
    Game.Run(0.6);
    helper.Start(); // the first wait no longer counts
    Game.Run(0.6);
    EXPECT_FALSE(helper.AndroidCloseEnabled());
    Game.Run(0.5);
    // By now 1.1 seconds have passed since the second Start.
    EXPECT_TRUE(helper.AndroidCloseEnabled());
    helper.Start();
    helper.Stop();
    Game.Run(2);
    EXPECT_FALSE(helper.AndroidCloseEnabled());
}

} // namespace Samples
