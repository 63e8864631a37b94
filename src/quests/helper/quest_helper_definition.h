#pragma once

#include "game/world/mission_definition.h"

namespace Client {

// How long a player may be idle before the hint comes, from the mission with the same id on.
struct QuestHelperDefinition : IDbEntity {
    const MissionDefinition* Mission = nullptr;
    float Delay = 0; // seconds

    friend std::string ToText(const QuestHelperDefinition& row) {
        return Text::Format("[{0} Delay={1}]", row.Id, row.Delay);
    }
};

} // namespace Client
