/*
 * Runs one rewarded show at a time: the base raises the events and owns the promise, while a
 * derived class plays the video and settles the show through CompleteShow or FailShow. A separate
 * countdown, driven by Tick, reports a request that takes too long.
 */
#include "economy/ads/controller/ads_controller_base.h"

#include "base/log.h"
#include "base/time/clock.h"

#include <utility>

namespace Client {

Task<> AdsControllerBase::ShowRewardedAdAsync(std::string placeId) {
    StopRequestTimeout();
    RewardedVideoRequested.Raise(placeId);
    PrepareShow(placeId);
    if (!RewardedAvailable()) {
        // PrepareShow has already stored the placement that this event reports.
        OnRewardVideoFailed(NoAdsAvailable, 0); // the request has silenced and stopped the game
        throw Error(NoAdsAvailable);
    }

    // The task is taken before playing, because a show that ends inside PlayRewardedAd empties
    // _show at once.
    const Task<> show = BeginShow();
    RewardedVideoStarted.Raise(placeId, 0);
    PlayRewardedAd();
    co_await show;
}

void AdsControllerBase::Tick() {
    if (!_adsRequestTimeout) return;
    *_adsRequestTimeout -= Clock::RealDelta();
    // With ticks of 0.5 s the limit of 20 s is reached at the 40th.
    if (*_adsRequestTimeout > 0) return;
    _adsRequestTimeout.reset();
    if (!std::exchange(_timeoutSent, true)) RewardedVideoTimeout.Raise(AdsTimeoutLimitSec);
}

void AdsControllerBase::Dispose() {
    if (const auto show = std::exchange(_show, {})) show->Cancel();
}

void AdsControllerBase::PrepareShow(std::string placeId) {
    _placeId = std::move(placeId);
    if (_show) Log::Error("Another ads already active - cancelling previous ads!");
    FailShow();
}

Task<> AdsControllerBase::BeginShow() {
    _show = Promise<>();
    return _show->Wait();
}

// The member is emptied before the promise is settled, so a waiter that starts another show at
// once does not lose it.
void AdsControllerBase::CompleteShow() {
    if (const auto show = std::exchange(_show, {})) show->Set();
}

void AdsControllerBase::FailShow() {
    if (const auto show = std::exchange(_show, {})) show->Fail(std::make_exception_ptr(AdsFailedException()));
}

void AdsControllerBase::OnRewardVideoShown() {
    Log::Info("[Ads] Ads success");
    RewardedVideoSuccess.Raise(_placeId);
}

void AdsControllerBase::OnRewardVideoFailed(std::string type, int code) {
    Log::Info("[Ads] Ads failed");
    RewardedVideoFailed.Raise({_placeId, std::move(type), code});
}

void AdsControllerBase::DoAdsClosed() {
    Log::Info("[Ads] Ads closed by user");
    RewardedVideoClosed.Raise();
}

// A countdown that is already running goes on and is not extended.
void AdsControllerBase::StartRequestTimeout() {
    if (!_adsRequestTimeout) _adsRequestTimeout = AdsTimeoutLimitSec;
}

void AdsControllerBase::StopRequestTimeout() {
    _adsRequestTimeout.reset();
    _timeoutSent = false;
}

} // namespace Client
