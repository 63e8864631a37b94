#pragma once

#include "ecs/contexts/game_context.h"

namespace Client {

// What a building would earn a second if the ladder and double income had these factors. Extra income takes the place
// of both, unless they bring more.
double CalcIncomePerSecond(const GameContext& game, const Entity& building, float ladder, float doubled);

// Gives a building the CProductionIncrease that its bonuses come to beside the ladder.
void SettleProductionIncrease(const GameContext& game, Entity& building);

} // namespace Client
