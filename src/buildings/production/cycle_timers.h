#pragma once

#include "ecs/entities/entity.h"

// When cycles get another length, those that are running keep the share of their work that is done.
namespace Client {

// Each gives timers the building's CCycleProdDurationScaled: its own, and those of a sector's traps.
void FitCycleTimer(QEcs::Entity& building);
void FitTrapTimers(QEcs::Entity& sector);

} // namespace Client
