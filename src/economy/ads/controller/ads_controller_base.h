#pragma once

#include "base/services/service_hooks.h"
#include "base/tasks/promise.h"
#include "economy/ads/controller/ads_controller.h"

#include <optional>

namespace Client {

// What all ads controllers have in common: the one show that is pending, and the time limit of a request.
class AdsControllerBase : public IAdsController, public ITickable, public IDisposable {
public:
    static constexpr float AdsTimeoutLimitSec = 20;

    Task<> ShowRewardedAdAsync(std::string placeId) final;

    void Tick() override;
    void Dispose() override; // a pending show is cancelled

protected:
    virtual void PlayRewardedAd() = 0; // one is available, and its show is pending

    // The pending show. Ending it where there is none does nothing.
    void PrepareShow(std::string placeId); // an earlier one fails
    Task<> BeginShow();
    void CompleteShow();
    void FailShow();

    // These log, and raise their event with the placement of the last request.
    void OnRewardVideoShown();
    void OnRewardVideoFailed(std::string type, int code);
    void DoAdsClosed();

    // RewardedVideoTimeout comes at most once between two stops.
    void StartRequestTimeout();
    void StopRequestTimeout();

    static constexpr auto NoAdsAvailable = "No ads available!";

private:
    std::string _placeId;
    std::optional<Promise<>> _show;
    std::optional<float> _adsRequestTimeout; // real seconds left
    bool _timeoutSent = false;
};

} // namespace Client
