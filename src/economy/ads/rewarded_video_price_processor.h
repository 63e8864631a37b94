#pragma once

#include "economy/ads/rewarded_video_price.h"
#include "economy/finance/prices/price_processor.h"

namespace QEcs {
class GameContext;
}

namespace Client {

class IAdsController;

// Has the player watch a video, one at a time; owners of the NoAdsReward pay without. A payment that does not come
// about ends as a cancellation, whatever the reason, and so does one that outlasts its mission.
class RewardedVideoPriceProcessor : public PriceProcessor<RewardedVideoPrice> {
public:
    static constexpr auto FreeTerm = "Finance/VideoPrice";
    static constexpr auto NoAdsTerm = "Finance/NoAds/Activate";

    RewardedVideoPriceProcessor(IAdsController& ads, QEcs::GameContext& game) : _ads(ads), _game(game) {}

    bool IsEnough(const RewardedVideoPrice&) const override;
    std::string GetLabel(const RewardedVideoPrice&, LabelOptions) const override;
    Task<> ProcessAsync(const RewardedVideoPrice& price, const PurchaseAdditionalInfo&) override;

    Task<> InitializeAsync(CancellationToken) override;

private:
    enum class Outcome { Shown, Closed, Failed };

    void Shutdown() override;
    bool IsNoAdsPurchased() const;
    Task<> PayWithVideoAsync(std::string placement);
    Task<Outcome> ShowAsync(std::string placement);

    IAdsController& _ads;
    QEcs::GameContext& _game;
    Subscription _noAdsAdded, _availabilityChanged;
};

} // namespace Client
