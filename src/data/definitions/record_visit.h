#pragma once

#include "core/types/types.h"
#include "core/values/db_entity_id.h"

#include <functional>

namespace Vantor {

class IDbContext;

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

// For content rules about objects that may stand in any table, such as prices. `faultOf` is asked for every object in
// every record, and answers an empty text where nothing is wrong.
using FaultFinder = std::function<std::string(const IDbEntity& record, const Type& type, const void* object)>;
void CheckAllRecords(
    const TypeRegistry& types, const IDbContext& configs, std::vector<std::string>& faults, const FaultFinder& faultOf);

// The visited object, if it is of just that class.
template <class T> const T* IfExactly(const Type& type, const void* object) {
    return type.Native() == typeid(T) ? static_cast<const T*>(object) : nullptr;
}

} // namespace Vantor
