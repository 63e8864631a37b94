/*
 * Destroys the save records that pass two tests: being a mission's record, which spares the
 * location's own, and having a mission number in this location.
 */
#include "game/saving/saved_missions.h"

#include "data/save/player_profile_service.h"
#include "game/world/location_definition.h"

namespace Client {

void ForgetMissionsOf(const LocationDefinition& location, PlayerProfileService& profile) {
    profile.DestroyAll([&](const IStorageSegmentWithId& segment) {
        return dynamic_cast<const IMissionStorageSegment*>(&segment) &&
               location.GetMissionNumber(segment.SegmentId) > 0;
    });
}

} // namespace Client
