#include "economy/ads/types.h"

#include "core/types/types.h"
#include "economy/ads/no_ads_reward.h"
#include "economy/ads/rewarded_video_price.h"

namespace Client {

void DescribeAds(TypeRegistry& types) {
    const std::string space = "Vantor.Client.RewardedAds.";
    types.Describe<RewardedVideoPrice>(space + "Definitions.RewardedVideoPrice", "5e0b907b-c4a5-414f-a679-f9d5c95ae947")
        .Base<IPrice>()
        .Member("PlacementId", &RewardedVideoPrice::PlacementId);
    types.Describe<NoAdsReward>(space + "Definitions.NoAdsReward", "f66721d7-672f-4a8b-abf8-59a91d0cc4d7")
        .Base<IReward>();
}

} // namespace Client
