#pragma once

#include "ecs/contexts/game_context.h"

namespace Client {

// Gives a building the CProductionIncrease that its bonuses come to beside the ladder. Extra income takes the place of
// the ladder and of double income, unless they bring more.
void SettleProductionIncrease(const GameContext& game, Entity& building);

} // namespace Client
