#pragma once

#include "data/save/profile_storage.h"

#include <cstdint>
#include <vector>

namespace Client {

// How far the player has come in one location.
struct LocationStorage {
    DbEntityId Id;
    DbEntityId MissionId;
    std::int64_t LastPlayingTime = 0; // saves may have it; the game neither sets nor reads it
};

struct CoreStorage : IProfileStorageSegment {
    std::vector<LocationStorage> Locations;

    // Null where there is none; of several, the last.
    LocationStorage* Find(const DbEntityId& locationId) {
        for (auto record = Locations.rbegin(); record != Locations.rend(); ++record) {
            if (record->Id == locationId) return &*record;
        }
        return nullptr;
    }
};

} // namespace Client
