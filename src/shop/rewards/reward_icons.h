#pragma once

#include "economy/finance/rewards/reward.h"
#include "engine/assets.h"

namespace Engine {
class Sprite;
}
namespace Vantor {
class IDbContext;
}

namespace Client {

class GameResourceService;
class LocationAdaptiveItemsService;

// The picture of a reward, as it looks where the player is.
class RewardIcons {
public:
    RewardIcons(
        const IDbContext& configs, const GameResourceService& resources, const LocationAdaptiveItemsService& items)
        : _configs(configs), _resources(resources), _items(items) {}

    // The one that the reward names, or else that of its chest or resource. Other kinds have none then.
    Engine::Asset<Engine::Sprite> Of(const IReward& reward) const;

private:
    std::string NameOf(const IReward& reward) const;

    const IDbContext& _configs;
    const GameResourceService& _resources;
    const LocationAdaptiveItemsService& _items;
};

} // namespace Client
