#pragma once

#include "ecs/contexts/game_context.h"
#include "game/world/settings/global_consts_definition.h"
#include "shop/income/components.h"

namespace Client {

// For how many seconds the works go on earning while the player is away.
inline float OfflineCapSec(const GameContext& game, const GlobalConstsDefinition& consts) {
    return game.Has<COfflineRewardPurchased>() ? consts.OfferOfflineIdleTimeSec : consts.StandardOfflineIdleTimeSec;
}

} // namespace Client
