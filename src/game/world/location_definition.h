#pragma once

#include "core/values/db_entity_id.h"
#include "framework/state/location_components.h"

#include <vector>

namespace Client {

struct MissionDefinition;

enum class MapOpenMode { OpenMap, NotOpenMap };

// A row of missions that are played one after the other. The first location of the table is the campaign; each of the
// others is a timed event.
struct LocationDefinition : IDbEntity {
    Vantor::LocationType LocationType = LocationType::None;
    DbEntityId SkinId;
    DbEntityId ChestId;
    Client::MapOpenMode MapOpenMode = MapOpenMode::OpenMap; // a note for whoever edits the table

    std::vector<const MissionDefinition*> Missions; // in the order of their table; never empty

    // The position of a mission in this location, from 1. Those of other locations have 0.
    int GetMissionNumber(const DbEntityId& missionId) const;
};

} // namespace Client
