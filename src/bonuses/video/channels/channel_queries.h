#pragma once

#include "bonuses/video/components.h"
#include "ecs/contexts/game_context.h"

// Questions about channels, and about the works that their bonuses are for.
namespace Client {

// Null for one that the table does not have.
Entity* GetChannel(GameContext& game, const DbEntityId& channelId);

[[noreturn]] void ThrowNoSuchBonus(const Entity& channel, const std::type_info& kind);

// The bonus that is on offer or running. Throws InvalidOperationError when it is of another kind, or there is none.
template <std::derived_from<BonusBaseDefinition> T = BonusBaseDefinition> const T& GetBonusDef(const Entity& channel) {
    const auto* bonus = dynamic_cast<const T*>(channel.GetValue<CBonus>());
    if (!bonus) ThrowNoSuchBonus(channel, typeid(T));
    return *bonus;
}

// The first carrier of the mission, on whose stores drift waste lands. Null where there is none.
Entity* GetPier(GameContext& game);

} // namespace Client
