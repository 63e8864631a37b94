#pragma once

#include "analytics/parameters.h"
#include "engine/text/texts.h"
#include "game/world/mission_definition.h"

namespace Client {

// What reports call an island, whatever language the player reads. Empty for none.
inline LevelNameParameter LevelNameOf(const MissionDefinition* mission) {
    return LevelNameParameter(mission ? Engine::Texts::Find(mission->TitleTerm, "English").value_or("") : "");
}

} // namespace Client
