#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "harness/scene_test.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using testing::FloatNear;
using testing::Pointwise;

namespace {

class TweenTest : public SceneTest {
protected:
    void ExpectAt(Vec3 expected) {
        const Vec3 place = _boat.LocalPosition();
        EXPECT_THAT((std::array{place.x, place.y, place.z}),
            Pointwise(FloatNear(1e-3f), std::array{expected.x, expected.y, expected.z}));
    }

    Transform& _boat = NewObject("Boat")->Tm();
};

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
    Frames.Run(30);
    ExpectAt({0, 0, 0});
    Frames.Run(15);
    ExpectAt({2, 0, 0});
    Frames.Run(30);
    ExpectAt({2, 0, 0});
    Frames.Run(15);
    ExpectAt({0, 0, 0});

    const Tween spin =
        Tweens::TurnLocal(_boat, {0, 90, 0}, 1).Ease(Ease::Linear).Relative().Loops(-1, Loop::Incremental);
    Frames.Run(5 * 60);
    EXPECT_NEAR(_boat.LocalAngles().y, 90, 0.1f);
    EXPECT_TRUE(spin.IsRunning());
    spin.Rewind();
    spin.Kill();
    EXPECT_NEAR(_boat.LocalAngles().y, 0, 0.1f);
}

TEST_F(TweenTest, KnowsSpeedAxesAndTheShortestTurn) {
    _boat.SetLocalAngles({0, 350, 0});
    const Tween turn = Tweens::TurnLocal(_boat, {0, 10, 0}, 20).BySpeed().Ease(Ease::Linear);
    EXPECT_NEAR(turn.Length(), 1, 1e-3);
    _boat.SetLocalPosition({0, 5, 0});
    Tweens::MoveLocal(_boat, {6, 0, 0}, 6, Axes::X).BySpeed();
    Frames.Run(30);
    EXPECT_NEAR(std::remainder(_boat.LocalAngles().y, 360), 0, 0.5f);
    _boat.SetLocalPosition({0, 7, 0});
    Frames.Run(30);
    ExpectAt({6, 7, 0});
}

TEST_F(TweenTest, ReleasesWaitersByHowItEnded) {
    std::vector<std::string> notes;
    const auto move = [&] { return Tweens::MoveLocal(_boat, {1, 0, 0}, 1).OnEnd([&] { notes.push_back("end"); }); };
    Follow(move(), notes).Forget();
    Frames.Run(60);
    EXPECT_THAT(notes, ElementsAre("end", "done"));

    notes.clear();
    const Tween killed = move();
    Follow(killed, notes).Forget();
    killed.Kill();
    EXPECT_THAT(notes, ElementsAre("killed"));

    notes.clear();
    CancellationSource source;
    const Tween cancelled = move();
    Follow(cancelled, notes, source.Token()).Forget();
    source.Cancel();
    EXPECT_FALSE(cancelled.IsRunning());
    EXPECT_THAT(notes, ElementsAre());
    Frames.Run();
    EXPECT_THAT(notes, ElementsAre("cancelled"));

    // Whoever kills what a token has just stopped finds everybody else done.
    notes.clear();
    CancellationSource second;
    const Tween both = move();
    Follow(both, notes, second.Token()).Forget();
    Follow(both, notes).Forget();
    second.Cancel();
    both.Kill();
    EXPECT_THAT(notes, ElementsAre("cancelled", "killed"));
    Frames.Run();
    EXPECT_EQ(notes.size(), 2);

    notes.clear();
    Follow(move(), notes).Forget();
    CancellationSource third;
    Follow(Tweens::Shake(_boat, Vec3(1), 1), notes, third.Token()).Forget();
    Frames.Run();
    Destroy(_boat.Object());
    Frames.Run();
    third.Cancel(); // must not put back what has gone
    Frames.Run(2);
    EXPECT_THAT(notes, testing::UnorderedElementsAre("killed", "cancelled"));
}

TEST_F(TweenTest, LetsGoOfTheFrameWhenAFlowMakesOneWithoutLengthAfterTheOther) {
    int count = 0;
    const auto repeat = [](int& count) -> Task<> {
        while (count < 1000) {
            co_await Tweens::Call(0, {}).Wait();
            ++count;
        }
    };
    repeat(count).Forget();
    Frames.Run();
    EXPECT_GT(count, 0);
    EXPECT_LT(count, 10);
}

TEST_F(TweenTest, PlaysSequencesAndSwingsBackToRest) {
    std::vector<std::string> notes;
    const Tween there = Tweens::MoveLocal(_boat, {1, 0, 0}, 0.25f);
    const Tween back = Tweens::MoveLocal(_boat, {0, 0, 0}, 0.25f);
    const Tween all = Sequence().Append(there).Wait(0.5f).Call([&] { notes.push_back("turn"); }).Append(back).Start();
    EXPECT_FLOAT_EQ(all.Length(), 1);
    Frames.Run(30);
    ExpectAt({1, 0, 0});
    Frames.Run(30);
    ExpectAt({0, 0, 0});
    EXPECT_THAT(notes, ElementsAre("turn"));
    EXPECT_FALSE(all.IsRunning());

    const Tween bySpeed = Tweens::MoveLocal(_boat, {1, 0, 0}, 4).BySpeed().Ease(Ease::Linear);
    Frames.Run(6);
    bySpeed.Rewind();
    ExpectAt({0, 0, 0});
    Frames.Run(6);
    ExpectAt({0.4f, 0, 0});
    bySpeed.Kill();
    _boat.SetLocalPosition({});

    Tweens::PunchScale(_boat, Vec3(0.2f), 0.5f);
    const Tween shake = Tweens::Shake(_boat, Vec3(1), 5);
    Frames.Run(10);
    EXPECT_NE(_boat.LocalScale(), Vec3(1));
    EXPECT_NE(_boat.LocalPosition(), Vec3(0));
    Tweens::KillAllBelow(_boat.Object());
    ExpectAt({0, 0, 0});
    EXPECT_EQ(_boat.LocalScale(), Vec3(1));
    EXPECT_FALSE(shake.IsRunning());
}

TEST_F(TweenTest, SequencesRepeatAndEndWithWhatTheyMove) {
    std::vector<std::string> notes;
    const auto start = [&] {
        const Tween move = Tweens::MoveLocal(_boat, {1, 0, 0}, 0.5f).Ease(Ease::Linear);
        Follow(move, notes).Forget();
        return Sequence().Wait(0.5f).Append(move).Call([&] { notes.push_back("call"); }).Start().Delay(1);
    };
    Tween twice = start().Loops(2);
    EXPECT_FLOAT_EQ(twice.Length(), 3);
    for (int loop = 0; loop < 2; ++loop) {
        Frames.Run(loop == 0 ? 105 : 60);
        ExpectAt({0.5f, 0, 0});
    }
    Frames.Run(20);
    EXPECT_FALSE(twice.IsRunning());
    EXPECT_THAT(notes, ElementsAre("done", "call", "call"));

    notes.clear();
    const Tween killed = start();
    Tweens::KillAllBelow(_boat.Object());
    EXPECT_FALSE(killed.IsRunning());
    const Tween orphan = start();
    DestroyNow(_boat.Object());
    EXPECT_FALSE(orphan.IsRunning());
    Frames.Run(180);
    EXPECT_THAT(notes, ElementsAre("killed", "killed"));
}

TEST_F(TweenTest, StandsStillWithTheGameUnlessItCountsRealTime) {
    float game = 0, real = 0;
    Tweens::Value(0, 1, 1, [&](float value) { game = value; }).Ease(Ease::Linear);
    Tweens::Value(0, 1, 1, [&](float value) { real = value; }).Ease(Ease::Linear).RealTime();
    Clock::SetTimeScale(0);
    Frames.Run(31);
    EXPECT_LT(game, 0.1f);
    EXPECT_NEAR(real, 0.5f, 0.05f);
    Clock::SetTimeScale(1);
}

} // namespace
