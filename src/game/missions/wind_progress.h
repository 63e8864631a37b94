#pragma once

#include "base/event.h"
#include "base/namespace.h"

#include <functional>

namespace Client {

class FinanceModel;
struct MissionDefinition;

// Tells, at once and after every change, how much the player has of the wind that it takes to sail on from a mission:
// from 0 to 1. The last island asks for none, and tells nothing.
Subscription FollowWind(const MissionDefinition& mission, FinanceModel& amounts, std::function<void(float)> tell);

} // namespace Client
