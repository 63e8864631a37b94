/*
 * Plays whole games in which a purchase is paid for with a rewarded video, and checks the pearls,
 * the count of videos and the state of the game however the video ends. Without a service the game
 * plays an interlude of its own; with one, the test acts as the service by setting HasVideo on
 * _port and raising its events. Buy returns a running task, the test then moves time on, and the
 * task ends in payment or in Cancelled. While a video is on, time and sound are held, and
 * ExpectAllAsItWas checks that they were let go again.
 */
#include "economy/ads/components.h"
#include "economy/ads/controller/ads_controller.h"
#include "economy/ads/no_ads_reward.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/fake_ads_port.h"
#include "economy/finance/finance_helper.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "ecs/contexts/game_context.h"
#include "engine/app.h"
#include "engine/sound/mixer.h"
#include "game/missions/mission_change_controller.h"
#include "harness/real_game.h"
#include "ui/dialog/show_dialog.h"

#include <gmock/gmock.h>

using namespace Client;
using namespace std::chrono_literals;
using Engine::Mixer;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

const PricePtr& Video() { return RewardedVideoPrice::Orders; }

// Five pearls for a video
Task<> Buy(RealGame& game) {
    // Notices are off, so the pearls bring none of their own into the scene.
    return game.Get<FinanceHelper>().ProcessAsync({Video()}, GameResourceReward::Hard(5), {.NotifyEnabled = false});
}

class VideosInGame : public testing::Test {
protected:
    // The port has to be replaced before the start, so that the game comes up with it.
    void StartWithService() {
        _game.Replace<IAdsPort>(_port);
        _game.Start();
    }

    FinanceProcessor& Finance() { return _game.Get<FinanceProcessor>(); }
    BigInt Pearls() { return _game.Amount(GameResourceId::HardCurrency); }
    Task<> ChangeMission() { return _game.Get<MissionChangeController>().ChangeMissionAsync(DbEntityId("2")); }

    // All three must hold at once, so a video that stops the clock but lets the sound go on does
    // not count.
    static bool IsHeld() { return Clock::TimeScale() == 0 && Mixer::Volume == 0 && Mixer::IsPaused; }

    // Sound, time, fingers and the back key
    void ExpectAllAsItWas() {
        EXPECT_EQ(Clock::TimeScale(), 1);
        EXPECT_EQ(Mixer::Volume, 1);
        EXPECT_FALSE(Mixer::IsPaused);
        EXPECT_FALSE(_game.Mission().Has<CRewardedVideoActive>());
        EXPECT_FALSE(_game.IsShown("InterludeView"));
        // Opening a real dialog is the proof for the input: its button must be within reach, and
        // the back key must close it within two seconds. A cover left behind by a video would fail
        // one or the other.
        const Task<> dialog = ShowDialog();
        EXPECT_TRUE(_game.CanTouch("SystemDialogView/../_uiButton"));
        _game.Back();
        _game.RunUntil(dialog, 2);
    }

    Task<> ShowDialog() {
        // The second that passes here lets the dialog open before the caller goes on.
        const Task<> dialog = ShowSystemDialogAsync(_game.Get<ScreenManager>(), "Finance/Free");
        _game.Run(1);
        return dialog;
    }

    // Declared before _game, so that it outlives the game that uses it.
    FakeAdsPort _port;
    RealGame _game;
};

TEST_F(VideosInGame, TheInterludePlaysForFiveSecondsAndCompletesThePurchase) {
    _game.Start();
    std::vector<bool> enough;
    // The subscription reports the present state at once. That gives the first true; false follows
    // while the purchase is under way, and true once it is over.
    const Subscription button = Finance().SubscribeEnoughChanged(Video(), [&](bool is) { enough.push_back(is); });
    EXPECT_EQ(Finance().GetLabel(Video()), "1 video");

    const Task<> purchase = Buy(_game);
    // A tenth of a second before the end nothing is paid yet, and a second purchase is refused
    // while the first one runs.
    _game.Run(4.9);
    EXPECT_TRUE(IsHeld());
    EXPECT_EQ(_game.Text("InterludeView/../_bar"), "1");
    EXPECT_EQ(Pearls(), 0);
    EXPECT_THROW(Buy(_game).Result(), NotEnoughResourceException);

    _game.RunUntil(purchase, 0.2);
    EXPECT_EQ(Pearls(), 5);
    EXPECT_EQ(_game.Mission().GetValue<CShowedAdsCount>(), 1);
    EXPECT_THAT(enough, ElementsAre(true, false, true));
    ExpectAllAsItWas();
}

TEST_F(VideosInGame, ClosingEarlyGivesNothingAndTheNextVideoIsSilentThroughout) {
    _game.Start();
    const Task<> closed = Buy(_game);
    _game.Run(4);
    // The interlude is closed by the player with a second to go, which is what sets
    // CUserCanceledAdsWatch. The next purchase clears it again as soon as it starts.
    _game.Tap("InterludeView/../_btClose");
    EXPECT_THROW(_game.RunUntil(closed, 0.1), Cancelled);
    EXPECT_EQ(Pearls(), 0);
    EXPECT_EQ(_game.Mission().GetValue<CShowedAdsCount>(), 0);
    EXPECT_TRUE(_game.Mission().Has<CUserCanceledAdsWatch>());

    const Task<> watched = Buy(_game);
    EXPECT_FALSE(_game.Mission().Has<CUserCanceledAdsWatch>());
    // Had the closed interlude gone on unseen, it would have ended about a second into this one
    // and let time and sound go. Four seconds in, all must still be held.
    _game.Run(4);
    EXPECT_TRUE(IsHeld());
    _game.RunUntil(watched);
    ExpectAllAsItWas();
}

TEST_F(VideosInGame, TheInterludeCoversTheTopmostWindowAndKeepsTheBackKeyFromIt) {
    _game.Start();
    const Task<> dialog = ShowDialog(), purchase = Buy(_game);
    _game.Run(1);
    EXPECT_FALSE(_game.CanTouch("SystemDialogView/../_uiButton"));

    // The back key closes the interlude only; the dialog beneath stays open and can be touched
    // again.
    _game.Back();
    EXPECT_THROW(_game.RunUntil(purchase, 0.1), Cancelled);
    _game.Run(1);
    _game.Tap("SystemDialogView/../_uiButton");
    _game.RunUntil(dialog, 2);
    ExpectAllAsItWas();
}

TEST_F(VideosInGame, AMinimisedInterludeGoesOnWhereItWas) {
    _game.Start();
    const Task<> purchase = Buy(_game);
    _game.Run(2);
    // Time spent away does not count: two seconds before and two after leave one, so the purchase
    // ends within 1.1.
    _game.StayAway(30s);
    _game.Run(2);
    EXPECT_TRUE(IsHeld());
    _game.RunUntil(purchase, 1.1);
    EXPECT_EQ(Pearls(), 5);
    ExpectAllAsItWas();
}

TEST_F(VideosInGame, AnInterludeLeftForGoodLeavesNoTrace) {
    _game.Start();
    const Task<> purchase = Buy(_game);
    _game.Run(2);
    // After eight hours, unlike after thirty seconds, the interlude is not taken up again and the
    // purchase is called off.
    _game.StayAway(8h);
    EXPECT_THROW(_game.RunUntil(purchase, 0.5), Cancelled);
    _game.Run(2);
    ExpectAllAsItWas();

    Buy(_game).Forget();
    _game.Run(2);
    // The game is saved in the middle of a purchase. What is loaded afterwards must hold neither
    // pearls nor a counted video, and must not keep the price locked.
    _game.Minimise(); // which saves
    _game.Die();
    _game.Start();
    EXPECT_EQ(Pearls(), 0);
    EXPECT_EQ(_game.Mission().GetValue<CShowedAdsCount>(), 0);
    EXPECT_TRUE(Finance().IsEnough(Video()));
    ExpectAllAsItWas();
}

TEST_F(VideosInGame, AServicePaysAsItsVideoBeginsAndHoldsTheGameUntilItEnds) {
    StartWithService();
    const Task<> purchase = Buy(_game);
    // The service has no further video once this one is on, so the price cannot be met again after
    // the payment.
    _port.HasVideo = false;
    _port.Displayed.Raise();
    // The pearls come with Displayed, not with Hidden, while the hold on the game lasts until
    // Hidden.
    _game.RunUntil(purchase, 0.1);
    EXPECT_EQ(Pearls(), 5);
    EXPECT_FALSE(Finance().IsEnough(Video()));

    // Unlike the interlude, a long absence neither calls this off nor gives the game free.
    _game.StayAway(90s); // in the service's own window
    _game.Run(3);
    EXPECT_TRUE(IsHeld());
    _port.Hidden.Raise();
    EXPECT_FALSE(_game.Mission().Has<CUserCanceledAdsWatch>());
    // Nothing runs between the event and this check, so the hold has to end within the event
    // itself.
    ExpectAllAsItWas();

    _game.Die();
    _game.Start();
    // Pearls and count were both saved before the game died.
    EXPECT_EQ(Pearls(), 5);
    EXPECT_EQ(_game.Mission().GetValue<CShowedAdsCount>(), 1);
}

TEST_F(VideosInGame, WithoutAVideoNothingIsBoughtAndTheGameGoesOn) {
    _port.HasVideo = false;
    StartWithService();
    // The price is refused before any video is asked for. Asking the controller directly, past the
    // price, gives an error of another kind.
    EXPECT_THROW(Buy(_game).Result(), NotEnoughResourceException);
    EXPECT_THAT([&] { _game.Get<IAdsController>().ShowRewardedAdAsync("orders").Result(); },
        testing::ThrowsMessage<Error>(HasSubstr("No ads available!")));
    ExpectAllAsItWas();
}

TEST_F(VideosInGame, AVideoThatCannotBeShownCallsThePurchaseOff) {
    StartWithService();
    const Task<> purchase = Buy(_game);
    // The hold begins with the purchase, before the service has reported anything.
    EXPECT_TRUE(IsHeld());
    _port.DisplayFailed.Raise({});
    EXPECT_THROW(_game.RunUntil(purchase), Cancelled);
    EXPECT_EQ(Pearls(), 0);
    ExpectAllAsItWas();
}

TEST_F(VideosInGame, SoDoesAnInterludeWithoutItsPicture) {
    // A lone brace is no valid JSON, so the layout cannot be loaded. The failure is logged and the
    // purchase ends as cancelled instead of hanging.
    _game.AddContent("layouts/videos/InterludeView.json", "{");
    _game.Start();
    EXPECT_THROW(_game.RunUntil(Buy(_game)), Cancelled);
    EXPECT_THAT(_game.TakeErrors(), testing::Contains(HasSubstr("Loading the interlude")));
    ExpectAllAsItWas();
}

TEST_F(VideosInGame, AMissionChangeOrQuittingEndsTheInterlude) {
    _game.Start();
    const Task<> purchase = Buy(_game);
    _game.Run(2);
    _game.RunUntil(ChangeMission());
    // The purchase has already ended along with its mission. The player did not close the video,
    // so CUserCanceledAdsWatch must stay unset.
    EXPECT_THROW(purchase.Result(), Cancelled);
    EXPECT_FALSE(_game.Mission().Has<CUserCanceledAdsWatch>());
    ExpectAllAsItWas();

    Buy(_game).Forget();
    _game.Run(2);
    EXPECT_TRUE(IsHeld());
    _game.Restart();
    EXPECT_EQ(Pearls(), 0);
    ExpectAllAsItWas();
}

TEST_F(VideosInGame, AVideoThatOutlastsItsMissionPaysForNothing) {
    StartWithService();
    const Task<> purchase = Buy(_game);
    _game.RunUntil(ChangeMission());
    // The service knows nothing of missions and reports its video late. The purchase belonged to
    // the mission that is gone, so this must not pay.
    _port.Displayed.Raise();
    _port.Hidden.Raise();
    EXPECT_THROW(_game.RunUntil(purchase), Cancelled);
    EXPECT_EQ(Pearls(), 0);
    ExpectAllAsItWas();
}

TEST_F(VideosInGame, TheNoAdsRewardMakesVideosFreeForGood) {
    _port.HasVideo = false;
    StartWithService();
    // Starts as true, so that the false below can only come from the subscription's first report.
    bool isEnough = true;
    Subscription button = Finance().SubscribeEnoughChanged(Video(), [&](bool is) { isEnough = is; });
    EXPECT_FALSE(isEnough);

    NoticeCollector notices;
    Finance().Give(std::make_shared<NoAdsReward>(), notices, true);
    EXPECT_EQ(notices.Notices().size(), 1u);
    EXPECT_TRUE(isEnough);
    // Three purchases, one at once, one after a change of mission and one after a restart, make 3
    // × 5 = 15 pearls and a count of 3. None of them may reach the port, which has no video
    // anyway.
    Buy(_game).Result();
    _game.RunUntil(ChangeMission());
    Buy(_game).Result();
    _game.Restart();
    Buy(_game).Result();

    EXPECT_EQ(Finance().GetLabel(Video()), "FREE");
    EXPECT_EQ(Pearls(), 15);
    EXPECT_EQ(_game.Mission().GetValue<CShowedAdsCount>(), 3);
    EXPECT_THAT(_port.Calls, testing::Not(testing::Contains(HasSubstr("show"))));
}

TEST_F(VideosInGame, OnlineAMissionWaitsForAVideoButOnlyThreeSeconds) {
    StartWithService();
    // Returns how long a restart takes when a video turns up the given number of seconds after it
    // began. The condition is asked again and again while the game runs, so it also serves to
    // switch the video on. A value of 100 means that none comes in time.
    const auto secondsToLoad = [&](double videoComesAfter) {
        _port.HasVideo = false;
        _game.Run(1);
        const double began = Clock::Real();
        const Task<> restart = _game.Get<MissionChangeController>().RestartGameAsync();
        _game.RunUntil([&] {
            _port.HasVideo = Clock::Real() - began >= videoComesAfter;
            return restart.HasEnded();
        });
        return Clock::Real() - began;
    };
    // Measured before IsOnline is set, as the plain time of loading that the other two are
    // compared with.
    const double offline = secondsToLoad(100);
    Engine::App::IsOnline = true;
    EXPECT_NEAR(secondsToLoad(100), offline + 3, 0.1);
    // The video comes one second after loading would have ended, so the wait must stop soon after
    // it, between 0.75 and 1.75 seconds late, and not use up all three.
    EXPECT_NEAR(secondsToLoad(offline + 1), offline + 1.25, 0.5);
}

TEST_F(VideosInGame, ADeveloperCanAnswerForTheVideos) {
    // The setting has to be in place before the start. It puts a window with an OK and a Cancel
    // button where the video would be.
    _game.AddContent("configs/ClientConfig.json",
        R"({"core": {"emptySceneName": "Empty", "uiSceneName": "UiScene"}, "ads": {"useEditorAds": true}})");
    _game.Start();
    const Task<> watched = Buy(_game);
    _game.Run(0.5);
    _game.Picture("editor-ads");
    EXPECT_FALSE(_game.IsShown("_interstitialMarker"));
    _game.Tap("EditorAdsView/../_btOk");
    _game.RunUntil(watched, 0.1);
    ExpectAllAsItWas();

    const Task<> closed = Buy(_game);
    _game.Run(0.5);
    _game.Tap("EditorAdsView/../_btCancel");
    EXPECT_THROW(_game.RunUntil(closed, 0.1), Cancelled);

    // The same window serves for interstitials, and only then is the marker shown.
    const Task<> interstitial = _game.Get<IAdsController>().ShowInterstitialAdAsync("pause");
    _game.Run(0.5);
    EXPECT_TRUE(_game.IsShown("_interstitialMarker"));
    _game.Tap("EditorAdsView/../_btOk");
    _game.RunUntil(interstitial, 0.1);

    std::vector<float> timeouts;
    const Subscription heard =
        _game.Get<IAdsController>().RewardedVideoTimeout.Subscribe([&](float after) { timeouts.push_back(after); });
    _game.Touch.ReleaseSpace();
    // The three runs make 63 seconds, each longer than the 20 that is reported. The list must
    // still hold a single entry: the timeout is told once and not over again.
    for (int i = 0; i < 3; ++i) {
        _game.Run(21);
        EXPECT_FALSE(Finance().IsEnough(Video()));
    }
    EXPECT_THAT(timeouts, ElementsAre(20));
}

TEST(InterludePictures, TheBoatGathersTheJunkOnBothShapesOfScreen) {
    // Two heights for the same width, each with its own language, so that both layouts and both
    // texts get their pictures.
    for (const auto& [language, height] : {std::pair("English", 1170), std::pair("Russian", 960)}) {
        RealGame game({.Screen = {540, height}, .Language = language});
        game.Start();
        const Task<> purchase = Buy(game);
        for (int moment = 1; moment <= 4; ++moment) {
            // The pictures fall at 0.3, 1.8, 3.3 and 4.8 seconds, all within the five that the
            // interlude lasts.
            game.Run(moment == 1 ? 0.3 : 1.5);
            game.Picture(Text::Format("interlude-{0}-{1}", language, moment));
            EXPECT_TRUE(game.CanTouch("InterludeView/../_btClose"));
        }
        const auto placeOf = [](const char* name) { return ByName::One(name).Tm().Position(); };
        // Looked up at 4.8 seconds, while the view still exists: by then the piece must lie within
        // one unit of its place.
        EXPECT_LT(distance(placeOf("InterludeView/../Can/Piece"), placeOf("InterludeView/../Place3")), 1);
        game.RunUntil(purchase);
    }
}

} // namespace
