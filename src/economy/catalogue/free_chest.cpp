/*
 * Recognises a free chest by the classes of its price and first reward, and finds the first in
 * table order that the shop can show.
 */
#include "economy/catalogue/free_chest.h"

#include "data/definitions/db_context.h"
#include "economy/ads/rewarded_video_price.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/chests/chest_reward.h"

namespace Client {

bool IsFreeChest(const BankItemDefinition& item) {
    // The check for empty rewards must precede MainReward, which throws without one. A missing
    // price just fails the cast.
    return dynamic_cast<const RewardedVideoPrice*>(item.Price.get()) && !item.Rewards.empty() &&
           dynamic_cast<const ChestReward*>(item.MainReward().get());
}

const BankItemDefinition* FindFreeChest(const IDbContext& configs, const BankItemController& bank) {
    for (const BankItemDefinition* item : configs.All<BankItemDefinition>())
        if (IsFreeChest(*item) && bank.CanView(item, true)) return item;
    return nullptr;
}

} // namespace Client
