/*
 * Keeps a rewarded video loading through the port and turns the port's events into the outcome of
 * a requested show. Displayed completes the show; a failed load, a failed display or a Hidden
 * without Displayed fails it. The next load starts at once after a display failure or a hide, but
 * only after a growing delay when a load has failed.
 */
#include "economy/ads/controller/mediation_ads_controller.h"

#include "base/log.h"
#include "base/tasks/waits.h"

#include <algorithm>
#include <utility>

namespace Client {

void MediationAdsController::Initialize() {
    _port.SetKey(_config.Android_AppKey);
    _port.Initialize();

    // Subscribed before the first load below, because a port may raise Loaded from within Load, as
    // Interlude does.
    _portEvents.push_back(_port.Loaded.Subscribe([this] { OnLoaded(); }));
    _portEvents.push_back(_port.LoadFailed.Subscribe([this](const auto& error) { OnLoadFailed(error); }));
    _portEvents.push_back(_port.DisplayFailed.Subscribe([this](const auto& error) { OnDisplayFailed(error); }));
    _portEvents.push_back(_port.Displayed.Subscribe([this] { OnDisplayed(); }));
    _portEvents.push_back(_port.Clicked.Subscribe([this] { RewardedVideoClicked.Raise(); }));
    _portEvents.push_back(_port.ReceivedReward.Subscribe([this] { OnRewardVideoShown(); }));
    _portEvents.push_back(_port.Hidden.Subscribe([this] { OnHidden(); }));

    UpdateAdsAvailable();
    LoadRewardedAd();
}

void MediationAdsController::Tick() {
    AdsControllerBase::Tick();
    if (_poll.HasPassed()) UpdateAdsAvailable();
}

void MediationAdsController::Dispose() {
    _exit.Cancel();
    _portEvents.clear();
    AdsControllerBase::Dispose();
}

void MediationAdsController::UpdateAdsAvailable() {
    _poll.Restart();
    const bool isReady = _port.IsReady(AdUnitId());
    // The new value is stored before the event goes out, so a listener that asks RewardedAvailable
    // gets the same answer; an unchanged value raises nothing.
    if (std::exchange(_rewardedAvailable, isReady) != isReady) RewardedVideoStateChanged.Raise(isReady);
}

void MediationAdsController::OnLoaded() {
    Log::Info("Rewarded ad loaded");
    _rewardedRetryAttempt = 0;
    UpdateAdsAvailable();
}

void MediationAdsController::OnLoadFailed(const AdsPortError& error) {
    OnRewardVideoFailed(error.Message, error.Code);
    FailShow();
    RetryAsync().Forget();
}

void MediationAdsController::OnDisplayed() {
    UpdateAdsAvailable(); // the payment ends now, and the next must not count on the video that is still playing
    CompleteShow();
}

void MediationAdsController::OnDisplayFailed(const AdsPortError& error) {
    OnRewardVideoFailed(error.Message, error.Code);
    FailShow();
    Log::Info("Rewarded ad failed to display with error code: {0}", error.CodeName);
    LoadRewardedAd();
}

void MediationAdsController::OnHidden() {
    DoAdsClosed();
    FailShow();
    LoadRewardedAd();
}

Task<> MediationAdsController::RetryAsync() {
    // The counter goes up before the shift: the first failure gives 1 << 1 = 2 seconds, the sixth
    // and later ones 1 << 6 = 64. OnLoaded sets it back to 0.
    const int seconds = 1 << std::min(6, ++_rewardedRetryAttempt);
    co_await RealDelay(static_cast<float>(seconds), _exit.Token());
    LoadRewardedAd();
}

} // namespace Client
