#pragma once

#include "ecs/entities/entity.h"

namespace Client {

// Logs what a building lacks to do its work. The content check keeps such faults out of a build; where one is met all
// the same, it is said here, once at the start of the mission, and the formulas and systems pass over it in silence.
void ReportMissingLinks(const QEcs::Entity& building);

} // namespace Client
