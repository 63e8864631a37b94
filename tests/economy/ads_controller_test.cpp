/*
 * Drives the rewarded video controller through a fake port whose events the tests raise by hand,
 * and checks what the game hears, what the port is asked to do and what happens to the time scale.
 * The fixture turns each controller event into a line of _heard, so one list shows both the events
 * and their order. StopTimeOnAds runs beside the controller and is seen only through Clock.
 */
#include "base/text/format.h"
#include "economy/ads/controller/mediation_ads_controller.h"
#include "economy/ads/controller/stop_time_on_ads.h"
#include "economy/fake_ads_port.h"
#include "harness/test_game.h"

#include <gmock/gmock.h>

using namespace Client;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

class AdsControllerTest : public testing::Test {
protected:
    AdsControllerTest() {
        _game.Services().Bind<MediationAdsController>().As<IAdsController>().With(_config, std::ref(_port));
        // No test asks for this object, so it has to be made eagerly to be there at all.
        _game.Services().Bind<StopTimeOnAds>().AsSelf().Eager();
        _game.Start({});
        Note(Ads().RewardedVideoStateChanged, "available {0}");
        Note(Ads().RewardedVideoRequested, "requested {0}");
        Note(Ads().RewardedVideoStarted, "started {0}");
        Note(Ads().RewardedVideoClicked, "clicked");
        Note(Ads().RewardedVideoSuccess, "success {0}");
        Note(Ads().RewardedVideoClosed, "closed");
        // Written out instead of using Note, because the error is one value of which three fields
        // are wanted.
        _listening.push_back(Ads().RewardedVideoFailed.Subscribe([this](const AdvertisementError& error) {
            _heard.push_back(Text::Format("failed {0} {1} {2}", error.Placement, error.Type, error.Code));
        }));
    }

    // The handler keeps the pointer, not a copy of the text, so pass string literals.
    template <class... Values> void Note(Event<Values...>& event, const char* text) {
        _listening.push_back(
            event.Subscribe([=, this](Values... values) { _heard.push_back(Text::Format(text, values...)); }));
    }
    IAdsController& Ads() { return _game.Get<IAdsController>(); }

    const AdsConfig _config{"key", "other key", "unit", "other unit"};
    // Declared before _game, which holds a reference to it and is therefore destroyed first.
    FakeAdsPort _port;
    TestGame _game;
    std::vector<std::string> _heard;
    std::vector<Subscription> _listening;
};

TEST_F(AdsControllerTest, AShowSucceedsWhenDisplayedAndTimeReturnsWhenHidden) {
    Clock::SetTimeScale(2);
    const Task<> show = Ads().ShowRewardedAdAsync("orders");
    _port.Displayed.Raise();
    // The show ends once the video is displayed. Time stands still from then until Hidden.
    _game.RunUntil(show, 0.1);
    EXPECT_EQ(Clock::TimeScale(), 0);

    _port.Clicked.Raise();
    _port.ReceivedReward.Raise();
    _port.Hidden.Raise();
    EXPECT_EQ(Clock::TimeScale(), 2);
    EXPECT_THAT(_heard, ElementsAre("requested orders", "started orders", "clicked", "success orders", "closed"));
    // The first key and the first unit of the config are used, and a second load follows the show.
    EXPECT_THAT(_port.Calls, ElementsAre("key key", "initialize", "load unit", "show unit", "load unit"));
}

TEST_F(AdsControllerTest, WhateverComesBeforeDisplayFailsTheShow) {
    const std::pair<std::function<void()>, std::string> cases[] = {
        {[&] { _port.Hidden.Raise(); }, "closed"},
        {[&] { _port.DisplayFailed.Raise({"broken", 7, "Broken"}); }, "failed orders broken 7"},
        {[&] { _port.LoadFailed.Raise({"empty", 204, "Empty"}); }, "failed orders empty 204"},
    };
    // All cases share one controller, so each failure must also leave it ready for the next show.
    for (const auto& [happen, heard] : cases) {
        const Task<> show = Ads().ShowRewardedAdAsync("orders");
        happen();
        EXPECT_THROW(_game.RunUntil(show), AdsFailedException) << heard;
        EXPECT_EQ(_heard.back(), heard);
        EXPECT_EQ(Clock::TimeScale(), 1) << heard;
    }
}

TEST_F(AdsControllerTest, ASecondShowReplacesTheFirstAndKeepsItsTimeScale) {
    const Task<> first = Ads().ShowRewardedAdAsync("a"), second = Ads().ShowRewardedAdAsync("b");
    EXPECT_THROW(_game.RunUntil(first), AdsFailedException);
    EXPECT_THAT(_game.TakeErrors(), ElementsAre(HasSubstr("already active")));
    _port.Displayed.Raise();
    _port.Hidden.Raise();
    _game.RunUntil(second);
    // If the second show took a stopped clock for the normal scale, it would put back 0 here.
    EXPECT_EQ(Clock::TimeScale(), 1);
}

TEST_F(AdsControllerTest, ReadinessIsPolledTwiceASecond) {
    _port.HasVideo = false;
    _game.Run(0.4);
    EXPECT_TRUE(Ads().RewardedAvailable());
    _game.Run(2);
    EXPECT_FALSE(Ads().RewardedAvailable());
    // Several polls fit into the two seconds, but only the change is announced.
    EXPECT_THAT(_heard, ElementsAre("available false"));
}

TEST_F(AdsControllerTest, FailedLoadsAreRetriedEverLaterUntilOneSucceeds) {
    // Clears the calls before the failure, so the first new one is the retry. Rounding takes away
    // the fraction of a second a frame may add.
    const auto secondsToRetry = [&] {
        const double failed = Clock::Real();
        _port.Calls.clear();
        _port.LoadFailed.Raise({});
        _game.RunUntil([&] { return !_port.Calls.empty(); }, 100);
        return std::lround(Clock::Real() - failed);
    };
    // The wait doubles from 2 up to 64 and stays there, which the limit of 100 above leaves room
    // for.
    for (const int seconds : {2, 4, 8, 16, 32, 64, 64}) EXPECT_EQ(secondsToRetry(), seconds);
    _port.Loaded.Raise();
    EXPECT_EQ(secondsToRetry(), 2);

    _port.Calls.clear();
    _port.LoadFailed.Raise({});
    _game.Get<IDisposable>().Dispose();
    // One failure since the last success makes the next wait 4 seconds, so 10 would be enough to
    // see a retry.
    _game.Run(10);
    EXPECT_THAT(_port.Calls, IsEmpty());
}

} // namespace
