#pragma once

#include "ecs/systems/runner.h"

// The parts of every frame of a mission.
namespace QEcs::Feature {

inline constexpr FeatureId Global{"Global", 1}; // time, timers, saving
inline constexpr FeatureId Logic{"Logic", 2};   // the simulation of the works
inline constexpr FeatureId Visual{"Visual", 3}; // what the player sees of it

} // namespace QEcs::Feature
