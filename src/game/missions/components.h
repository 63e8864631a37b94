#pragma once

#include "ecs/components/component.h"

namespace Client {

// In the system context: the player is on the way from one mission to another.
struct CMissionChanging : QEcs::IComponent, QEcs::IUnique {};

// In the game context: how many production bonuses have been activated since the mission was loaded.
struct CActivatedBonusesCount : QEcs::ValueComponent<int>, QEcs::IUnique {};

} // namespace Client
