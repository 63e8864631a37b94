/*
 * Sets the time scale to 0 when a rewarded video is requested and restores the earlier one at the
 * first closed, failed or timeout event after it.
 */
#include "economy/ads/controller/stop_time_on_ads.h"

#include "base/log.h"
#include "base/time/clock.h"

namespace Client {

StopTimeOnAds::StopTimeOnAds(IAdsController& ads) {
    const auto ended = [this](const auto&...) { OnVideoEnded(); };
    _subscriptions.push_back(ads.RewardedVideoRequested.Subscribe([this](const std::string&) { OnVideoStarted(); }));
    _subscriptions.push_back(ads.RewardedVideoClosed.Subscribe(ended));
    _subscriptions.push_back(ads.RewardedVideoFailed.Subscribe(ended));
    _subscriptions.push_back(ads.RewardedVideoTimeout.Subscribe(ended));
}

void StopTimeOnAds::OnVideoStarted() {
    // A second request while time is stopped would otherwise store 0 as the scale to go back to,
    // and time would stay stopped.
    if (_timeScale) return;
    _timeScale = Clock::TimeScale();
    Log::Info("OnVideoStarted(timeScale = {0})", *_timeScale);
    Clock::SetTimeScale(0);
}

void StopTimeOnAds::OnVideoEnded() {
    if (!_timeScale) return;
    Log::Info("OnVideoEnded(_timeScale = {0})", *_timeScale);
    Clock::SetTimeScale(*_timeScale);
    _timeScale.reset();
}

} // namespace Client
