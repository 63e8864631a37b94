#pragma once

#include "activities/wind_adviser.h"

namespace Client {

// What is left to do on the last island when its quests are done: a machine to build, traps to set, golden signs to
// earn.
struct LastGoal {
    std::string Title; // in the player's language
    int Reached = 0, Total = 0;
    StepPlace Place;
};

std::optional<LastGoal> FindLastGoal(GameContext& game); // none when everything is golden

} // namespace Client
