#pragma once

#include "core/types/types.h"
#include "core/values/db_entity_id.h"

#include <functional>

namespace Vantor {

// Where something stands in a record: "slots[4].slotId". The record itself is an empty place.
struct RecordPlace {
    const RecordPlace* Above = nullptr;
    std::string_view Name = {}; // of a member
    std::size_t Index = 0;      // or the position in a list

    friend std::string ToText(const RecordPlace& place);
};

// A fault in a definition, as people read it: "MissionDefinition '2': slots[4].slotId: There is no SlotParamsDefinition
// 'Pres_01'".
std::string DescribeFault(const IDbEntity& record, const RecordPlace& place, std::string_view fault);

// Calls `visit` for an object and for every object inside it: for a mission, its slots and its reward. Definitions have
// no maps, so those are passed over.
using RecordVisitor = std::function<void(const Type& type, const void* object, const RecordPlace& place)>;
void VisitRecords(const TypeRegistry& types, const Type& type, const void* object, const RecordVisitor& visit,
    const RecordPlace& place = {});

} // namespace Vantor
