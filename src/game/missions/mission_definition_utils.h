#pragma once

#include "game/world/mission_definition.h"

#include <charconv>

namespace Client::MissionDefinitionUtils {

// The number by which reports know a mission: its id, or 0 where that is no whole number.
inline int GetNumber(const MissionDefinition& mission) {
    const std::string& id = mission.Id.Id();
    int number = 0;
    const auto [rest, error] = std::from_chars(id.data(), id.data() + id.size(), number);
    return rest == id.data() + id.size() ? number : 0;
}

} // namespace Client::MissionDefinitionUtils
