/*
 * Runs tweens on one object, or on plain values, and checks where they stand after a counted
 * number of frames, 60 to a second. Follow waits for a tween as a coroutine and notes how the wait
 * ended, next to the notes of the tween's own callbacks. That shows the order in which they are
 * told, and what is told at once or only with the next frame.
 */
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "harness/manual_time.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using testing::FloatNear;
using testing::Pointwise;

namespace {

class TweenTest : public testing::Test {
protected:
    void ExpectAt(Vec3 expected) {
        const Vec3 place = _boat.LocalPosition();
        EXPECT_THAT((std::array{place.x, place.y, place.z}),
            Pointwise(FloatNear(1e-3f), std::array{expected.x, expected.y, expected.z}));
    }

    TypeRegistry _types;
    ManualFrames _frames;
    Scenes _scenes{_frames.Loop, _types};
    Transform& _boat = NewObject("Boat")->Tm();
};

// The tween and the token are taken by value, since the coroutine lives on after the caller's
// temporaries are gone. The notes are held by reference and must outlive the wait. Wait returns
// true for a tween that ran out and false for a killed one, and a cancelled token throws.
Task<> Follow(Tween tween, std::vector<std::string>& notes, CancellationToken token = {}) {
    try {
        const bool isDone = co_await tween.Wait(token);
        notes.push_back(isDone ? "done" : "killed");
    } catch (const Cancelled&) {
        notes.push_back("cancelled");
    }
}

TEST_F(TweenTest, MovesThroughDelayLoopsAndEase) {
    Tweens::MoveLocal(_boat, {4, 0, 0}, 0.5f).Ease(Ease::Linear).Delay(0.5f).Loops(2, Loop::YoYo);
    // The delay takes 30 frames. Then 15 frames lead halfway out to 2, 30 more lead to 4 and back
    // to 2, and the last 15 lead home.
    _frames.Run(30);
    ExpectAt({0, 0, 0});
    _frames.Run(15);
    ExpectAt({2, 0, 0});
    _frames.Run(30);
    ExpectAt({2, 0, 0});
    _frames.Run(15);
    ExpectAt({0, 0, 0});

    // Each loop goes on from where the last one ended: five loops make 450 degrees, which read as
    // 90.
    const Tween spin =
        Tweens::TurnLocal(_boat, {0, 90, 0}, 1).Ease(Ease::Linear).Relative().Loops(-1, Loop::Incremental);
    _frames.Run(5 * 60);
    EXPECT_NEAR(_boat.LocalAngles().y, 90, 0.1f);
    EXPECT_TRUE(spin.IsRunning());
    // Rewinding returns to the angle of the start, and the kill leaves it there.
    spin.Rewind();
    spin.Kill();
    EXPECT_NEAR(_boat.LocalAngles().y, 0, 0.1f);
}

TEST_F(TweenTest, KnowsSpeedAxesAndTheShortestTurn) {
    _boat.SetLocalAngles({0, 350, 0});
    // From 350 to 10 the short way is 20 degrees, one second at this speed. The long way of 340
    // would take 17.
    const Tween turn = Tweens::TurnLocal(_boat, {0, 10, 0}, 20).BySpeed().Ease(Ease::Linear);
    EXPECT_NEAR(turn.Length(), 1, 1e-3);
    _boat.SetLocalPosition({0, 5, 0});
    // Only x counts for the distance, so 6 units at 6 a second take one second. The y of 5 is
    // neither measured nor moved, and the 7 set halfway stays.
    Tweens::MoveLocal(_boat, {6, 0, 0}, 6, Axes::X).BySpeed();
    _frames.Run(30);
    // Halfway the angle may read as just under 360 or just over 0, and the remainder makes both
    // near 0.
    EXPECT_NEAR(std::remainder(_boat.LocalAngles().y, 360), 0, 0.5f);
    _boat.SetLocalPosition({0, 7, 0});
    _frames.Run(30);
    ExpectAt({6, 7, 0});
}

TEST_F(TweenTest, ReleasesWaitersByHowItEnded) {
    std::vector<std::string> notes;
    const auto move = [&] {
        return Tweens::MoveLocal(_boat, {1, 0, 0}, 1).OnEnd([&] { notes.push_back("end"); }).OnKill([&] {
            notes.push_back("kill");
        });
    };
    Follow(move(), notes).Forget();
    _frames.Run(60);
    EXPECT_THAT(notes, ElementsAre("end", "done"));

    notes.clear();
    const Tween killed = move();
    Follow(killed, notes).Forget();
    // A kill calls its callback and releases the waiter at once, without a frame.
    killed.Kill();
    EXPECT_THAT(notes, ElementsAre("kill", "killed"));

    notes.clear();
    CancellationSource source;
    const Tween cancelled = move();
    Follow(cancelled, notes, source.Token()).Forget();
    // The tween stops at once, but callback and waiter hear of it only in the next frame, in no
    // fixed order.
    source.Cancel();
    EXPECT_FALSE(cancelled.IsRunning());
    EXPECT_THAT(notes, ElementsAre());
    _frames.Run();
    EXPECT_THAT(notes, testing::UnorderedElementsAre("kill", "cancelled"));

    notes.clear();
    Follow(move(), notes).Forget();
    // When the object goes, the waiter is released as killed but OnKill is not called.
    DestroyNow(_boat.Object());
    _frames.Run(2);
    EXPECT_THAT(notes, ElementsAre("killed"));
}

TEST_F(TweenTest, PlaysSequencesAndSwingsBackToRest) {
    std::vector<std::string> notes;
    const Tween there = Tweens::MoveLocal(_boat, {1, 0, 0}, 0.25f);
    const Tween back = Tweens::MoveLocal(_boat, {0, 0, 0}, 0.25f);
    // 0.25 + 0.5 + 0.25 make one second. At frame 30 the boat rests at 1 within the wait, and the
    // call comes at 0.75 seconds.
    const Tween all = Sequence().Append(there).Wait(0.5f).Call([&] { notes.push_back("turn"); }).Append(back).Start();
    EXPECT_FLOAT_EQ(all.Length(), 1);
    _frames.Run(30);
    ExpectAt({1, 0, 0});
    _frames.Run(30);
    ExpectAt({0, 0, 0});
    EXPECT_THAT(notes, ElementsAre("turn"));
    EXPECT_FALSE(all.IsRunning());

    Tweens::PunchScale(_boat, Vec3(0.2f), 0.5f);
    const Tween shake = Tweens::Shake(_boat, Vec3(1), 5);
    _frames.Run(10);
    EXPECT_NE(_boat.LocalScale(), Vec3(1));
    EXPECT_NE(_boat.LocalPosition(), Vec3(0));
    // Only a sixth of a second of the five has passed, so it is the kill that brings the shaken
    // boat back to its place.
    Tweens::KillAllBelow(_boat.Object());
    ExpectAt({0, 0, 0});
    EXPECT_FALSE(shake.IsRunning());
}

TEST_F(TweenTest, StandsStillWithTheGameUnlessItCountsRealTime) {
    float game = 0, real = 0;
    Tweens::Value(0, 1, 1, [&](float value) { game = value; }).Ease(Ease::Linear);
    Tweens::Value(0, 1, 1, [&](float value) { real = value; }).Ease(Ease::Linear).RealTime();
    Clock::SetTimeScale(0);
    // 31 frames are a little over half a second of real time, hence the slack around 0.5.
    _frames.Run(31);
    EXPECT_LT(game, 0.1f);
    EXPECT_NEAR(real, 0.5f, 0.05f);
    // The time scale is static and would hold up the tests that follow.
    Clock::SetTimeScale(1);
}

} // namespace
