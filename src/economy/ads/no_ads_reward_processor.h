/*
 * Grants the NoAdsReward by setting the CNoAdsPurchased flag, which RewardedVideoPriceProcessor
 * reads to let payments through without a video.
 */
#pragma once

#include "economy/ads/components.h"
#include "economy/ads/no_ads_reward.h"
#include "economy/finance/rewards/reward_processor.h"
#include "ecs/contexts/game_context.h"

namespace Client {

class NoAdsRewardProcessor : public RewardProcessor<NoAdsReward> {
public:
    explicit NoAdsRewardProcessor(QEcs::GameContext& game) : _game(game) {}

    void Give(const NoAdsReward&, const Grant& grant) override {
        // Set first, so that the flag already holds when the grant is announced.
        _game.SetFlag<CNoAdsPurchased>(true);
        grant.Announce();
    }

private:
    QEcs::GameContext& _game;
};

} // namespace Client
