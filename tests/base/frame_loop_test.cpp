#include "base/error.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/manual_frames.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <thread>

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
    EXPECT_NEAR(Clock::RealDelta(), 1.0 / 3, 1e-6);
    EXPECT_NEAR(Clock::Delta(), 10.0 / 3, 1e-5);
    EXPECT_NEAR(Clock::Real(), 0.25 + 1.0 / 3, 1e-6);
    EXPECT_EQ(Clock::Frame(), 3);
    EXPECT_EQ(ToText(Clock::Utc()), "2030-05-01 13:00:05");
}

TEST(FrameLoop, PostedWorkRunsOnTheMainThreadWhateverOthersDo) {
    const LogLines errors;
    ManualFrames frames;
    std::vector<std::thread::id> threads;
    std::thread other([&] {
        frames.Loop.Post([] { throw Error("posted in vain"); });
        frames.Loop.Post([&] {
            threads.push_back(std::this_thread::get_id());
            frames.Loop.Post([&] { threads.push_back({}); });
        });
    });
    other.join();
    frames.Run();
    EXPECT_THAT(threads, testing::ElementsAre(std::this_thread::get_id()));
    frames.Run();
    EXPECT_EQ(threads.size(), 2u);
    EXPECT_EQ(errors.Lines.size(), 1u);
}
