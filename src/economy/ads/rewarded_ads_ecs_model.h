#pragma once

#include "data/save/player_profile_model.h"

namespace QEcs {
class GameContext;
}

namespace Client {

struct RewardedAdsStorage : IProfileStorageSegment {
    bool NoAdsPurchased = false;
    int AdsCount = 0;
};

// Keeps the NoAdsReward and the count of videos, over all missions and locations.
class RewardedAdsEcsModel : public PlayerProfileModel<RewardedAdsStorage, LifeTime::AfterSceneLoaded> {
public:
    explicit RewardedAdsEcsModel(QEcs::GameContext& game) : _game(game) {}

    std::shared_ptr<RewardedAdsStorage> Save() override;
    bool Load(std::shared_ptr<RewardedAdsStorage> saved) override;

private:
    QEcs::GameContext& _game;
};

} // namespace Client
