/*
 * Plays the reward list, the chest window and the reward tooltips inside a running game and checks
 * what a player would see there. Rewards go in either through the finance processor, which opens
 * the window itself, or straight to the screen manager through ShowList and ShowChest. Both ways
 * give back a task, and the tests use it to tell whether the window is done. The amounts on the
 * cards are read back with Faces, while an animator that is bound before the game starts collects
 * the cancellation tokens it is handed.
 */
#include "economy/finance/rewards/basic_rewards.h"
#include "shop/chests/open_chest_screen.h"
#include "shop/chests/tooltip_model_factory.h"
#include "shop/rewards/get_rewards_screen.h"
#include "shop/shop_test.h"
#include "ui/locker/screen_locker.h"
#include "ui/tooltips/tooltip_manager.h"

using namespace Client;
using namespace Engine;
using namespace testing;

namespace {

// The type is local to these tests, so the game has no card to draw for it.
struct UnseenReward : IReward {};

struct NotingAnimator : IRewardAnimator {
    bool CanAnimate(const RewardViewItem&) const override { return true; }
    // The token is kept beyond the call, so that a test can ask later whether the window has
    // cancelled it.
    void PlayAnimation(const IReward&, RewardViewItem&, CancellationToken token) override { Tokens.push_back(token); }
    std::vector<CancellationToken> Tokens;
};

std::shared_ptr<ChestReward> Chest(const char* id) { return std::make_shared<ChestReward>(DbEntityId(id)); }

// The amounts run from 1 to count, so the text on a card also tells its place: Pearls(3) gives 1,
// 2, 3.
std::vector<RewardPtr> Pearls(int count) {
    std::vector<RewardPtr> rewards;
    for (int amount = 1; amount <= count; ++amount) rewards.push_back(GameResourceReward::Hard(amount));
    return rewards;
}

// Bases are constructed in the order in which a class lists them and destroyed in reverse. As the
// first base of Rewards, this one has the animator ready before ShopTest makes the game. A plain
// member of Rewards would be gone while the game still refers to it.
struct WithAnimator {
    NotingAnimator _animator; // outlives the game
};

class Rewards : protected WithAnimator, public ShopTest {
protected:
    Rewards() {
        _game.AddBindings([this](Container& project) { project.BindInstance(_animator).As<IRewardAnimator>(); });
        _game.Start();
    }

    ScreenManager& Screens() { return _game.Get<ScreenManager>(); }
    ScreenLocker& Locker() { return _game.Get<ScreenLocker>(); }

    Task<> ShowList(std::vector<RewardPtr> rewards) {
        return Screens().ShowAndWaitAsync<GetRewardsScreen>(
            {.Reward = std::make_shared<PackReward>(std::move(rewards))});
    }
    // The cards are those of the given list and not a roll of the chest's own content, so that
    // tests can name exact amounts.
    Task<> ShowChest(std::vector<RewardPtr> rewards) {
        constexpr auto id = "chest_small";
        const auto* chest = Configs().Get<ChestDefinition>(DbEntityId(id));
        return Screens().ShowAndWaitAsync<OpenChestScreen>({Chest(id), chest, std::move(rewards)});
    }

    // Both conditions must hold at once, so that the checks which follow read a window at rest.
    void WaitFor(const std::string& button) {
        _game.RunUntil([&] { return _game.CanTouch(button) && !Screens().IsAnyAnimInProgress(); });
    }

    // The amounts on the cards whose faces are seen.
    static std::vector<std::string> Faces(const std::string& view) {
        std::vector<std::string> amounts;
        // Titles and other labels are passed over by name. The order of the hierarchy is kept, and
        // the tests compare it with the order of the rewards.
        for (const auto& label : ByName::One(view).FindBelow<Label>(Hidden::Skip))
            if (label->Object().Name() == "_txtAmount") amounts.push_back(label->Text());
        return amounts;
    }

    static constexpr auto Take = "GetRewardsView/../Take", Begin = "OpenChestView/../_btBegin",
                          Continue = "OpenChestView/../_btContinue";
};

TEST_F(Rewards, AGrantIsShownEvenUnderALockAndEndsWhenItIsTaken) {
    Locker().LockScreen(ScreenLockTag("Flow"));
    const Task<> grant = Finance().ProcessAsync(GameResourceReward::Hard(12), false, {.TitleText = "For you"});
    WaitFor(Take);
    EXPECT_EQ(_game.Text("GetRewardsView/../Title"), "All yours");
    // The title text of the call lands in the description label, while the heading keeps words of
    // its own.
    EXPECT_EQ(_game.Text("GetRewardsView/../_txtDesc"), "For you");
    EXPECT_FALSE(_game.IsShown("GetRewardsView/../_txtDescEx"));
    EXPECT_THAT(Faces("GetRewardsView"), ElementsAre("12"));
    EXPECT_FALSE(grant.HasEnded());

    _game.Tap(Take);
    _game.RunUntil(grant);
    // The window was shown in spite of a lock that it does not own, and must not have released it
    // on closing.
    EXPECT_TRUE(Locker().IsLocked());
}

TEST_F(Rewards, CardsComeUpOneAfterTheOtherAndOneThatNobodyDrawsIsLeftOut) {
    std::vector<RewardPtr> rewards = Pearls(3);
    // The list is now 1, unseen, 2, 3, so a gap would show in the middle and not just at the end.
    rewards.insert(rewards.begin() + 1, std::make_shared<UnseenReward>());
    const Task<> shown = ShowList(rewards);
    _game.RunUntil([&] { return !Screens().IsAnyAnimInProgress(); });
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("Cannot create view for reward")));

    _game.Run(0.15);
    // The checks fall 0.15, 0.42, 0.69, 0.96 and 1.23 seconds after the window has come to rest,
    // and find 0, 1, 2, 3 and 3 cards. The button is looked for 0.27 seconds after each, so it
    // must still be missing at 1.5 seconds.
    for (const std::size_t count : {0, 1, 2, 3, 3}) {
        EXPECT_THAT(Faces("GetRewardsView"), SizeIs(count));
        _game.Run(0.27);
        EXPECT_FALSE(_game.IsShown(Take));
    }
    _game.TapSoon(Take);
    EXPECT_THAT(_animator.Tokens, SizeIs(3));
    _game.RunUntil(shown);
}

TEST_F(Rewards, TheBackKeyCutsTheListShortAndTheNextOneIsWhole) {
    const Task<> first = ShowList(Pearls(3));
    // The wait ends with the first face, so that the key comes while other cards are still due.
    _game.RunUntil([&] { return _game.IsShown("GetRewardsView") && !Faces("GetRewardsView").empty(); });
    _game.Back();
    _game.RunUntil(first);

    ShowChest(Pearls(2)).Forget();
    _game.TapSoon(Begin);
    WaitFor(Continue);
    EXPECT_THAT(Faces("OpenChestView"), ElementsAre("1", "2"));
    // Any other scale would mean that a card had stopped partway through its growth.
    for (const auto& card : ByName::One("OpenChestView").FindBelow<RewardViewItem>(Hidden::Skip))
        EXPECT_EQ(card->AnimRoot().LocalScale(), Vec3(1));
}

TEST_F(Rewards, AWindowWithABrokenPictureCanBeClosedAllTheSame) {
    const auto breakPictureOf = [this](const std::string& view) {
        _game.RunUntil([&] { return _game.IsShown(view); });
        // Hidden cards are searched too, so the first one can be destroyed before it has come up.
        DestroyNow(ByName::One(view).FindBelow<RewardViewItem>().front()->Object());
    };
    Task<> shown = ShowList(Pearls(2));
    breakPictureOf("GetRewardsView");
    WaitFor(Take);
    // The destroyed card was the one with amount 1.
    EXPECT_THAT(Faces("GetRewardsView"), ElementsAre("2"));
    _game.Tap(Take);
    _game.RunUntil(shown);

    const auto skip = std::make_shared<IdleTimeReward>(600);
    shown = Finance().ProcessAsync(skip, false, {.RewardScreenType = RewardScreenType::IdleTimeScreen});
    breakPictureOf("IdleTimeView");
    _game.TapSoon("IdleTimeView/../_btBegin");
    _game.TapSoon("IdleTimeView/../_btContinue");
    _game.RunUntil(shown);
    EXPECT_THAT(_game.TakeErrors(), SizeIs(4));
}

TEST_F(Rewards, AChestDealsItsCardsInPagesWhileTheGameStandsStill) {
    // Anything in the window that ran on scaled time would now never finish, and the waits below
    // would fail.
    Clock::SetTimeScale(0);
    const Task<> shown = ShowChest(Pearls(8));
    WaitFor(Begin);
    EXPECT_EQ(_game.Text("OpenChestView/../_txtTitle"), "Driftwood chest");
    _game.Back(); // which neither opens nor closes it
    _game.Run(1);
    _game.Tap(Begin);

    WaitFor(Continue);
    // A page holds six cards, so eight rewards make one page of six and one of two. The text that
    // promises more belongs to the first page, the take button to the last.
    EXPECT_THAT(Faces("OpenChestView"), ElementsAre("1", "2", "3", "4", "5", "6"));
    EXPECT_TRUE(_game.IsShown("_goContinueText") && !_game.IsShown("_fakeTakeButton"));
    _game.Tap(Continue);
    _game.Run(0.1);
    // Index 5 is the sixth card, the last of the page that has just been turned.
    EXPECT_TRUE(_animator.Tokens.at(5).IsCancelled());

    WaitFor(Continue);
    EXPECT_THAT(Faces("OpenChestView"), ElementsAre("7", "8"));
    EXPECT_TRUE(!_game.IsShown("_goContinueText") && _game.IsShown("_fakeTakeButton"));
    _game.Back();
    _game.Run(1);
    EXPECT_FALSE(shown.HasEnded());
    _game.Tap(Continue);
    _game.RunUntil(shown);
}

TEST_F(Rewards, AChestOpensAtTheFirstTapAlsoWhereTheLastOneWas) {
    Task<> shown = ShowChest(Pearls(1));
    WaitFor(Begin);
    // The point is read while the first window is open, since the button has to exist to be found.
    const Vec2 place = TouchTarget(Begin).Point();
    _game.RunUntil(Screens().HideAsync<OpenChestScreen>());
    _game.Run(1);

    Touch::Hear({.Point = place, .IsInScene = true}); // "Collect"
    shown = ShowChest(Pearls(1));
    WaitFor(Begin);
    EXPECT_FALSE(TouchTarget(Begin).IsAtFirstSight());
}

TEST_F(Rewards, AnEmptyChestClosesByItself) {
    const Task<> shown = ShowChest({});
    _game.TapSoon(Begin);
    // Nobody taps Continue here. Without cards the window has to end its task by itself in the
    // given time.
    _game.RunUntil(shown, 1.2);
}

TEST_F(Rewards, AChestThatIsHiddenAtAnyMomentLeavesNothingToTheNext) {
    // Seventeen rounds hide the window 0, 0.11, 0.22 and so on up to 1.76 seconds after the tap.
    for (double seconds = 0; seconds < 1.8; seconds += 0.11) {
        SCOPED_TRACE(seconds);
        const Task<> shown = ShowChest(Pearls(3));
        WaitFor(Begin);
        // These look for remains of the round before: cards that are still shown, or a second
        // chest beside the new one.
        EXPECT_THAT(ByName::One("OpenChestView").FindBelow<RewardViewItem>(Hidden::Skip), IsEmpty());
        EXPECT_THAT(ByName::One("OpenChestView").FindBelow<ChestWidget>(Hidden::Skip), SizeIs(1));
        _game.Run(1);
        // A flow left over from the last round would have opened this chest during the second that
        // has passed.
        ASSERT_TRUE(_game.IsShown("_pClosed"));
        _game.Tap(Begin);
        _game.Run(seconds);
        _game.RunUntil(Screens().HideAsync<OpenChestScreen>());
        _game.RunUntil(shown);
    }
}

TEST_F(Rewards, AMissionMayEndWhileAChestOpens) {
    Finance().ProcessAsync(Chest("chest_large")).Forget();
    _game.TapSoon(Begin);
    _game.Run(0.9);
    _game.Restart();
    // The content counts as given although nobody has closed the window, and it is still there
    // after the restart.
    EXPECT_GE(_game.Amount(GameResourceId::UpgradeCurrency), 40);
}

TEST_F(Rewards, WhatPlaysOnAChestsCardsEndsWithTheMission) {
    ShowChest(Pearls(1)).Forget();
    _game.TapSoon(Begin);
    WaitFor(Continue);
    // The condition never comes true, so only the card's token can end this task.
    const Task<> playing = WaitUntil([] { return false; }, _animator.Tokens.at(0));
    _game.Restart(); // fails for a flow that is left
    EXPECT_TRUE(playing.HasEnded());
}

TEST_F(Rewards, ATooltipTellsTheLeastThatIsInside) {
    const auto& factory = _game.Get<TooltipModelFactory>();
    const auto show = [&](const auto& reward) {
        // The tooltip before has to be gone first, or its amounts would be read together with the
        // new ones.
        _game.Get<TooltipManager>().HideAll();
        _game.Run(0.1);
        _game.Get<TooltipManager>().ShowTooltip(factory.CreateChestDescTooltip(reward), ByName::One("/UI").Tm());
        _game.Run(0.1);
        return Faces("/UI/Tooltips");
    };
    EXPECT_THAT(show(*Chest("chest_small")), ElementsAre("5 +", MatchesRegex("x[1-9] \\+")));
    LookAt("/UI/Tooltips", "chest-tooltip");

    const auto chest = Chest("chest_large");
    chest->ViewId = "Chest-Large";
    const RewardPtr cogs = GameResourceReward::Upgrade(50, "currency-Upgrade");
    // Five rewards go in and four entries come out: the chest has no amount and gives an empty
    // text, and the last reward is left out.
    EXPECT_THAT(show(PackReward({cogs, chest, cogs, cogs, cogs})), ElementsAre("50", "", "50", "50"));
    LookAt("/UI/Tooltips", "pack-tooltip");

    // With nothing to list, the factory throws, and no empty bubble is shown.
    EXPECT_THROW(show(*Chest("chest_empty_1")), InvalidOperationError);
    EXPECT_THROW(show(PackReward()), InvalidOperationError);
}

} // namespace
