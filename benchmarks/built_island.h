#pragma once

#include "running_game.h"

// Opens all buildings, traps and vehicles of the loaded mission, with the last looks and with managers.
void BuyEverything();

// Starts the game and sails to the third island, buys all that it has, and lets the works run for two minutes. The
// camera stands where the player finds it.
void BuildThirdIsland(RunningGame& game);
