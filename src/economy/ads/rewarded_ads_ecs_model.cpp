/*
 * Copies the no-ads flag and the count of shown videos between the game context and the saved
 * record.
 */
#include "economy/ads/rewarded_ads_ecs_model.h"

#include "economy/ads/components.h"
#include "ecs/contexts/game_context.h"

namespace Client {

std::shared_ptr<RewardedAdsStorage> RewardedAdsEcsModel::Save() {
    auto record = std::make_shared<RewardedAdsStorage>();
    record->NoAdsPurchased = _game.Has<CNoAdsPurchased>();
    record->AdsCount = _game.GetValue<CShowedAdsCount>();
    return record;
}

bool RewardedAdsEcsModel::Load(std::shared_ptr<RewardedAdsStorage> saved) {
    // With no record the count becomes 0 and the flag is cleared, so nothing of an earlier state
    // stays behind.
    _game.Set<CShowedAdsCount>(saved ? saved->AdsCount : 0);
    _game.SetFlag<CNoAdsPurchased>(saved && saved->NoAdsPurchased);
    return true;
}

} // namespace Client
