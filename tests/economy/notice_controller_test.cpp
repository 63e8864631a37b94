/*
 * Checks the queue that presents notices one at a time, with a tutorial step that can hold it up.
 * Notify queues a reward and starts the presentation, while DequeueAllAsync starts it for whatever
 * is already waiting. The window of the base fixture records what was shown, and _visible records
 * each change between visible and not. Time passes only as the tests run the game, so the order of
 * their calls decides what overlaps.
 */
#include "economy/finance/rewards/basic_rewards.h"
#include "economy/finance_test.h"
#include "ui/tutorial/tutorial_step_controller.h"

using namespace Client;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// The wait hands back a default task without looking at IsActive, so that field alone is what a
// test turns.
struct TutorialByHand : ITutorialStepController {
    bool HasActiveStep() const override { return IsActive; }
    Task<> WaitForActiveStepFinishedAsync(CancellationToken) override { return {}; }
    bool IsActive = false;
};

struct UnheardNotice : INotice {};

class NoticeControllerTest : public FinanceTest {
protected:
    NoticeControllerTest() {
        // The mission's container gets this fixture's tutorial, and the lazy binding of the game
        // is then resolved from that container.
        LoadMission([this](Container& mission) { mission.BindInstance(_tutorial).As<ITutorialStepController>(); });
        _game.Get<LazyBinding<ITutorialStepController>>().Resolve(_mission.get());
    }
    // The mission has to go before the members do, since its container was given _tutorial.
    ~NoticeControllerTest() override { _mission.reset(); }

    Task<> Notify(int pearls) {
        return Notices().NotifyAsync(std::make_shared<RewardNotice>(GameResourceReward::Hard(pearls), ""));
    }

    TutorialByHand _tutorial;
    std::vector<bool> _visible;
    // Declared after _visible, so that it is unsubscribed before the list it writes to is
    // destroyed.
    const Subscription _changed = Notices().NoticeVisibleChanged.Subscribe([this](bool is) { _visible.push_back(is); });
};

TEST_F(NoticeControllerTest, PresentsOneAfterTheOther) {
    const Task<> first = Notify(1);
    Notify(2).Forget();
    const Task<> all = Notices().DequeueAllAsync();
    // After 0.9 seconds only the first has been shown, after 1.8 both, and by 2.3 the round is
    // over.
    _game.Run(0.9);
    EXPECT_THAT(_window.Shown, ElementsAre("HardCurrency=1"));
    _game.Run(0.9);
    EXPECT_THAT(_window.Shown, ElementsAre("HardCurrency=1", "HardCurrency=2"));
    EXPECT_TRUE(Notices().HasNotices());
    // The task of the first notice stands for the whole round: it is still open although the
    // second is already on show.
    EXPECT_FALSE(first.HasEnded() || all.HasEnded());
    _game.Run(0.5);
    EXPECT_TRUE(first.HasEnded() && all.HasEnded());
    EXPECT_FALSE(Notices().HasNotices());

    // An empty queue ends at once, yet still reports visible and then not visible, hence the
    // second pair.
    Notices().DequeueAllAsync().Result();
    EXPECT_THAT(_visible, ElementsAre(true, false, true, false));
}

TEST_F(NoticeControllerTest, WaitsForTheTutorial) {
    _tutorial.IsActive = true;
    // During a step the task ends at once with nothing shown, and the notice stays in the queue.
    Notify(1).Result();
    Notify(2).Result();
    _tutorial.IsActive = false;
    // The end of the step does not start the queue by itself; somebody has to call
    // DequeueAllAsync.
    _game.Run(1);
    EXPECT_THAT(_window.Shown, IsEmpty());

    const Task<> all = Notices().DequeueAllAsync();
    // The step begins when the first notice is already on its way. That one is shown, the second
    // is held back, and the round counts as visible meanwhile.
    _tutorial.IsActive = true;
    _game.Run(5);
    EXPECT_EQ(_window.Shown.size(), 1u);
    EXPECT_TRUE(Notices().IsNoticeVisible());

    Notices().IgnoreTutorialStep = true;
    _game.RunUntil(all);
    EXPECT_EQ(_window.Shown.size(), 2u);
}

// A player who comes back in the middle of a lesson sees their coins counted.
TEST_F(NoticeControllerTest, NothingIsVisibleBeforeTheStepHasEnded) {
    _tutorial.IsActive = true;
    const Task<> all = Notices().DequeueAllAsync();
    _game.Run(5);
    EXPECT_THAT(_visible, IsEmpty());
    // The queue is empty here; it is the waiting round that counts.
    EXPECT_TRUE(Notices().HasNotices()); // so the next step waits

    _tutorial.IsActive = false;
    _game.RunUntil(all);
    EXPECT_THAT(_visible, ElementsAre(true, false));
    EXPECT_FALSE(Notices().HasNotices());
}

TEST_F(NoticeControllerTest, ANoticeMayWaitForAGrant) {
    // The first notice waits for a grant that brings a notice of its own. Were the grant to wait
    // for the queue to empty, neither would end, and the limit of 3 would tell.
    _window.Meanwhile = [this] { return Finance().ProcessAsync(GameResourceReward::Upgrade(2)); };
    _game.RunUntil(Notify(1), 3);
    EXPECT_THAT(_window.Shown, ElementsAre("HardCurrency=1", "UpgradeCurrency=2"));
}

TEST_F(NoticeControllerTest, OneThatIsQueuedAtTheVeryEndIsShownToo) {
    const Subscription again = Notices().NoticeVisibleChanged.Subscribe([this](bool isVisible) {
        // The condition on the size keeps this from going on for ever: after the second notice it
        // is 2.
        if (!isVisible && _window.Shown.size() == 1) Notify(2).Forget();
    });
    _game.RunUntil(Notify(1));
    EXPECT_EQ(_window.Shown.size(), 2u);
}

TEST_F(NoticeControllerTest, AFailureCostsOnlyItsNotice) {
    _window.Meanwhile = [this]() -> Task<> {
        Notify(2).Forget();
        throw InvalidOperationError("No such window");
    };
    // The task ends without throwing; the error goes to the log. The round stops there, so the
    // second notice needs a new DequeueAllAsync.
    _game.RunUntil(Notify(1));
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("No such window")));
    EXPECT_EQ(_window.Shown.size(), 1u);
    EXPECT_FALSE(Notices().IsNoticeVisible());

    _game.RunUntil(Notices().DequeueAllAsync());
    EXPECT_THAT(_window.Shown, ElementsAre("HardCurrency=1", "HardCurrency=2"));
}

TEST_F(NoticeControllerTest, OneThatNobodyPresentsIsAnErrorAndTheOthersWait) {
    // It stands at the head of the queue, so Notify(1) meets it first.
    Notices().Enqueue(std::make_shared<UnheardNotice>());
    _game.RunUntil(Notify(1));
    EXPECT_THAT(_game.Errors(), ElementsAre(HasSubstr("Cannot find processor for")));
    _game.RunUntil(Notices().DequeueAllAsync());
    EXPECT_THAT(_window.Shown, ElementsAre("HardCurrency=1"));
}

TEST_F(NoticeControllerTest, ClearingEndsTheOldWithoutTouchingTheNew) {
    const Task<> old = Notify(1);
    Notify(2).Forget();
    Notices().ClearQueue();
    const Task<> next = Notify(3);
    _game.RunUntil(old, 0.1);
    // The end of the old round must not report the new one as hidden.
    EXPECT_TRUE(Notices().IsNoticeVisible());
    _game.RunUntil(next);
    EXPECT_THAT(_window.Shown, ElementsAre("HardCurrency=1", "HardCurrency=3"));
    EXPECT_THAT(_visible, ElementsAre(true, false, true, false));
}

TEST_F(NoticeControllerTest, NoticesWaitForTheNextMission) {
    const Task<> first = Notify(1);
    Notify(2).Forget();
    // The first notice is cut short and its task still ends, while the second stays queued beyond
    // the life of the mission.
    _mission.reset();
    _game.RunUntil(first);
    LoadMission();
    _game.RunUntil(Notices().DequeueAllAsync());
    EXPECT_THAT(_window.Shown, ElementsAre("HardCurrency=1", "HardCurrency=2"));
    EXPECT_THAT(_game.Errors(), IsEmpty());
}

} // namespace
