#pragma once

#include "base/time/interval.h"
#include "economy/ads/ads_config.h"
#include "economy/ads/controller/ads_controller_base.h"
#include "economy/ads/controller/ads_port.h"

#include <vector>

namespace Client {

// Keeps a video of the port loaded, and shows it on request. A load that fails is tried again for ever: after 2, 4, 8 …
// and at most 64 seconds.
class MediationAdsController : public AdsControllerBase, public IInitializable {
public:
    MediationAdsController(const AdsConfig& config, IAdsPort& port) : _config(config), _port(port) {}

    bool RewardedAvailable() override { return _rewardedAvailable; } // up to half a second behind the port

    bool InterstitialAvailable() override { return false; }
    Task<> ShowInterstitialAdAsync(std::string) override { throw AdsFailedException("Not supported"); }

    void Initialize() override;
    void Tick() override;
    void Dispose() override;

private:
    void PlayRewardedAd() override { _port.Show(AdUnitId()); }
    void LoadRewardedAd() { _port.Load(AdUnitId()); }
    void UpdateAdsAvailable();
    const std::string& AdUnitId() const { return _config.Android_AdUnitId; }

    void OnLoaded();
    void OnLoadFailed(const AdsPortError& error);
    void OnDisplayed();
    void OnDisplayFailed(const AdsPortError& error);
    void OnHidden();
    Task<> RetryAsync();

    const AdsConfig& _config;
    IAdsPort& _port;
    std::vector<Subscription> _portEvents;
    CancellationSource _exit;
    int _rewardedRetryAttempt = 0; // loads that have failed in a row
    bool _rewardedAvailable = false;
    Interval _poll{0.5};
};

} // namespace Client
