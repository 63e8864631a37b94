/*
 * Finds the picture of a reward in two steps: NameOf picks a name, and Of fetches the sprite of
 * that name for the current location.
 */
#include "shop/rewards/reward_icons.h"

#include "data/definitions/db_context.h"
#include "economy/chests/chest_definition.h"
#include "economy/chests/chest_reward.h"
#include "economy/finance/resources/game_resource_service.h"
#include "economy/finance/rewards/basic_rewards.h"
#include "engine/drawing/surfaces/sprite.h"
#include "game/adaptive/location_adaptive_items_service.h"

namespace Client {

Engine::Asset<Engine::Sprite> RewardIcons::Of(const IReward& reward) const {
    const std::string name = NameOf(reward);
    // Without a name nothing is looked up, and the caller gets an empty asset.
    return name.empty() ? Engine::Asset<Engine::Sprite>() : _items.GetSprite(name, LocationItemsType::Current);
}

std::string RewardIcons::NameOf(const IReward& reward) const {
    // A ViewId wins over the rest: a chest reward that has one never gets as far as its
    // ChestDefinition.
    if (!reward.ViewId.empty()) return reward.ViewId;
    if (const auto* chest = dynamic_cast<const ChestReward*>(&reward))
        return _configs.Get<ChestDefinition>(chest->ChestId)->IconId;
    const auto* resource = dynamic_cast<const IResourceReward*>(&reward);
    return resource ? _resources.GetDefaultViewId(resource->Id) : "";
}

} // namespace Client
