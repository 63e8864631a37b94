/*
 * Turns a mission's id into its place in one location's row.
 */
#include "game/world/location_definition.h"

#include "core/collections.h"
#include "game/world/mission_definition.h"

namespace Client {

int LocationDefinition::GetMissionNumber(const DbEntityId& missionId) const {
    // IndexOf gives -1 for no match, which the 1 turns into 0; the third mission gives 2 and so 3.
    return 1 + IndexOf(Missions, [&](const MissionDefinition* mission) { return mission->Id == missionId; });
}

} // namespace Client
