#include "economy/catalogue/free_chest.h"

#include "economy/ads/rewarded_video_price.h"
#include "economy/catalogue/bank_item_definition.h"
#include "economy/chests/chest_reward.h"

namespace Client {

bool IsFreeChest(const BankItemDefinition& item) {
    return dynamic_cast<const RewardedVideoPrice*>(item.Price.get()) && !item.Rewards.empty() &&
           dynamic_cast<const ChestReward*>(item.MainReward().get());
}

} // namespace Client
