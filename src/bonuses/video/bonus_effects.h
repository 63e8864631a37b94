#pragma once

#include "ecs/contexts/game_context.h"

// What the bonuses that last do to the works. They act only through the components of
// buildings/model/bonus_components.h.
namespace Client {

struct TimedBonusDefinition;

// Its multiplier; one that was bought may have a stronger one.
float GetBonusFactor(const TimedBonusDefinition& bonus, bool isPurchase);

// For the channel's present bonus. Those of other kinds have no effect to begin or end.
void BeginBonusEffect(GameContext& game, Entity& channel, float factor);
void EndBonusEffect(GameContext& game, const Entity& channel);

} // namespace Client
