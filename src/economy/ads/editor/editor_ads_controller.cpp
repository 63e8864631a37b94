/*
 * Lets a panel's two answers decide how a show ends: Completed reports the reward and completes
 * it, Rejected only closes and fails it.
 */
#include "economy/ads/editor/editor_ads_controller.h"

#include "base/log.h"
#include "engine/input/touch.h"

namespace Client {

EditorAdsController::EditorAdsController(Engine::Ref<EditorAdsView> view) : _view(std::move(view)) {
    _completed = _view->Completed.Subscribe([this] {
        OnRewardVideoShown();
        DoAdsClosed();
        CompleteShow();
    });
    _rejected = _view->Rejected.Subscribe([this] {
        DoAdsClosed();
        FailShow();
    });
}

bool EditorAdsController::RewardedAvailable() {
    if (_isAvailableAds)
        StopRequestTimeout();
    else
        StartRequestTimeout();
    return _isAvailableAds;
}

Task<> EditorAdsController::ShowInterstitialAdAsync(std::string placeId) {
    StopRequestTimeout();
    InterstitialRequested.Raise(placeId);
    PrepareShow(placeId);
    if (!_isAvailableAds) throw Error(NoAdsAvailable);

    // Begun before the panel appears, so that an answer finds a show to complete or fail; the task
    // is awaited only after that.
    const Task<> show = BeginShow();
    InterstitialRequested.Raise(placeId); // once more, as its start
    _view->Show(true);
    co_await show;
}

void EditorAdsController::Tick() {
    AdsControllerBase::Tick();
    if (!Engine::Touch::IsSpaceReleased()) return;
    _isAvailableAds = !_isAvailableAds;
    Log::Warning("EditorAdsController: _isAvailableAds->{0}", _isAvailableAds);
    // Each release of the space bar flips the flag, so the state has changed whenever this is
    // raised.
    RewardedVideoStateChanged.Raise(_isAvailableAds);
}

} // namespace Client
