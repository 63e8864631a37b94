#pragma once

#include "core/values/db_entity_id.h"

#include <vector>

namespace Client {

struct BuildingDefinition;
struct ManagerDefinition;

// One storage of the building in another slot.
struct StorageRef {
    DbEntityId Id; // of the slot
    int StorageIdx = 0;
};

// A place in the works, as all missions share it: what stands there, and where its goods come from. Links between
// buildings and their saved records go by this id.
struct SlotParamsDefinition : IDbEntity {
    DbEntityId BuildingId;
    const BuildingDefinition* Building = nullptr;
    bool OpenedAtStart = false;

    int StorageCount = 0;
    int StorageMaxCapacity = 0;      // weight for each storage; of the warehouse for all of them, at full size
    std::vector<StorageRef> Sources; // those that a mission does not have are skipped

    std::vector<const ManagerDefinition*> Managers;
    double StartPriceAutoManager = 0; // coins; changes nothing, since every slot runs by itself from the start
};

} // namespace Client
