#pragma once

#include "economy/ads/controller/ads_controller_base.h"
#include "economy/ads/editor/editor_ads_view.h"

namespace Client {

// For developers, with `UseEditorAds`: a panel in the place of every video. The space bar takes the videos away and
// brings them back.
class EditorAdsController : public AdsControllerBase {
public:
    explicit EditorAdsController(Engine::Ref<EditorAdsView> view);

    bool RewardedAvailable() override; // asking in vain starts the time limit

    bool InterstitialAvailable() override { return _isAvailableAds; }
    Task<> ShowInterstitialAdAsync(std::string placeId) override;

    void Tick() override;

private:
    void PlayRewardedAd() override { _view->Show(false); }

    Engine::Ref<EditorAdsView> _view;
    Subscription _completed, _rejected;
    bool _isAvailableAds = true;
};

} // namespace Client
