/*
 * Drives a frame loop with time set by hand and checks what the clocks show after each step.
 */
#include "harness/surroundings/manual_frames.h"

#include <gtest/gtest.h>

using namespace Vantor;

TEST(FrameLoop, ClocksHoldForTheFrameAndForgiveALongSleep) {
    ManualTime time;
    FrameLoop loop(time);
    time.Sleep(5);
    loop.Step();
    EXPECT_EQ(Clock::RealDelta(), 0);

    Clock::SetTimeScale(0.5f);
    time.Sleep(0.25);
    loop.Step();
    EXPECT_EQ(Clock::Delta(), 0.125f);
    Clock::SetTimeScale(100);
    EXPECT_EQ(Clock::Delta(), 0.125f);

    time.Sleep(3600);
    loop.Step();
    // A step counts for at most 1/3 s, and the scale of 100 acts as 10, so Delta is 1/3 * 10 =
    // 10/3.
    EXPECT_NEAR(Clock::RealDelta(), 1.0 / 3, 1e-6);
    EXPECT_NEAR(Clock::Delta(), 10.0 / 3, 1e-5);
    EXPECT_NEAR(Clock::Real(), 0.25 + 1.0 / 3, 1e-6);
    EXPECT_EQ(Clock::Frame(), 3);
    EXPECT_EQ(ToText(Clock::Utc()), "2030-05-01 13:00:05");
}
