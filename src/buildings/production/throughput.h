#pragma once

#include "ecs/contexts/game_context.h"

// How many units a minute a part of the works can handle, and how many the machines ask of it.
namespace Client {

// What the traps of a sector catch while its raft has room.
double GetCaughtPerMinute(const Entity& sector);

// What its vehicles, and so many more, can bring at a level, as their load, their speed and their ways allow.
double GetCarriedPerMinute(const Entity& carrier, int level, int more = 0);

// At its own level, into those places alone that have room at the moment. Vehicles wait for each other before the last.
double GetCarriedPerMinuteNow(const Entity& carrier);

// What the open machines need that it feeds, and make that it empties. None for the gantry, which serves orders.
double GetAskedPerMinute(GameContext& game, const Entity& carrier);

} // namespace Client
