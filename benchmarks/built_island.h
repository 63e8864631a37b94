#pragma once

#include "running_game.h"

// Starts the game and sails to the third island, buys all that it has, and lets the works run for two minutes. The
// camera stands where the player finds it.
void BuildThirdIsland(RunningGame& game);
