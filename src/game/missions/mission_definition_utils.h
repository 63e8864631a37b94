#pragma once

#include "core/text/strings.h"
#include "game/world/mission_definition.h"

namespace Client::MissionDefinitionUtils {

// The number by which reports know a mission: its id, or 0 where that is no whole number.
inline int GetNumber(const MissionDefinition& mission) { return Text::ParseNumber<int>(mission.Id.Id()).value_or(0); }

} // namespace Client::MissionDefinitionUtils
