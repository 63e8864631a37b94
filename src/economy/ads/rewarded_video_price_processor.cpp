/*
 * Lets a price be paid by watching a video, with the state of the payment kept as flags in the
 * game context. ProcessAsync counts the payment at once for owners of CNoAdsPurchased; for others
 * PayWithVideoAsync marks a payment as active, awaits ShowAsync and turns its outcome into flags
 * and, unless the video was shown, a Cancelled. SourceChanged goes out around these steps because
 * they change what IsEnough answers.
 */
#include "economy/ads/rewarded_video_price_processor.h"

#include "base/log.h"
#include "economy/ads/components.h"
#include "economy/ads/controller/ads_controller.h"
#include "ecs/contexts/game_context.h"
#include "ecs/entities/entity_ref.h"
#include "engine/text/texts.h"

namespace Client {

bool RewardedVideoPriceProcessor::IsEnough(const RewardedVideoPrice&) const {
    // A running payment refuses a second one, even for owners of the no-ads flag.
    return !_game.Has<CRewardedVideoActive>() && (_ads.RewardedAvailable() || IsNoAdsPurchased());
}

std::string RewardedVideoPriceProcessor::GetLabel(const RewardedVideoPrice&, LabelOptions) const {
    return Engine::Texts::Get(IsNoAdsPurchased() ? NoAdsTerm : FreeTerm);
}

Task<> RewardedVideoPriceProcessor::ProcessAsync(const RewardedVideoPrice& price, const PurchaseAdditionalInfo&) {
    if (!IsNoAdsPurchased()) return PayWithVideoAsync(price.PlacementId);
    _game.Change<CShowedAdsCount>(1);
    return {};
}

Task<> RewardedVideoPriceProcessor::InitializeAsync(CancellationToken) {
    const auto changed = [this](const auto&...) { SourceChanged(); };
    _noAdsAdded = _game.AllOf<CNoAdsPurchased>().OnEntityAdded.Subscribe(changed);
    _availabilityChanged = _ads.RewardedVideoStateChanged.Subscribe(changed);
    SourceChanged(); // for those who have subscribed while the mission was loading
    return {};
}

void RewardedVideoPriceProcessor::Shutdown() {
    _noAdsAdded.End();
    _availabilityChanged.End();
}

bool RewardedVideoPriceProcessor::IsNoAdsPurchased() const { return _game.Has<CNoAdsPurchased>(); }

Task<> RewardedVideoPriceProcessor::PayWithVideoAsync(std::string placement) {
    _game.SetFlag<CRewardedVideoActive>(true);
    _game.SetFlag<CUserCanceledAdsWatch>(false);
    // The weak reference ties this payment to the entity that holds its flag, so after the wait it
    // tells whether that entity is still there.
    const QEcs::EntityWeakRef payment = _game.GetSingleEntity<CRewardedVideoActive>();
    SourceChanged();

    const Outcome outcome = co_await ShowAsync(std::move(placement));
    if (!payment) throw Cancelled(); // its mission has ended, and the context is another's

    if (outcome == Outcome::Shown) _game.Change<CShowedAdsCount>(1);
    if (outcome == Outcome::Closed) _game.SetFlag<CUserCanceledAdsWatch>(true);
    // Cleared before SourceChanged, so that listeners who ask IsEnough again are not refused
    // because of this payment.
    _game.SetFlag<CRewardedVideoActive>(false);
    SourceChanged();
    if (outcome != Outcome::Shown) throw Cancelled();
}

Task<RewardedVideoPriceProcessor::Outcome> RewardedVideoPriceProcessor::ShowAsync(std::string placement) {
    try {
        co_await _ads.ShowRewardedAdAsync(std::move(placement));
        co_return Outcome::Shown;
    } catch (const AdsFailedException&) {
        // Counts as closed by the player, which sets CUserCanceledAdsWatch; any other exception is
        // logged and leaves that flag false.
        co_return Outcome::Closed;
    } catch (...) {
        Log::Exception("Showing a video");
        co_return Outcome::Failed;
    }
}

} // namespace Client
