/*
 * Walks through a record and the objects inside it by the descriptions of their classes, and words
 * faults with the path to them. VisitRecords goes through the members of an object and VisitValue
 * through what a member holds, each calling the other. Every level keeps its RecordPlace on the
 * stack, linked to the one above, so a visitor may use a place only during its call.
 */
#include "data/definitions/record_visit.h"

#include "base/math/big_int.h"
#include "base/text/format.h"
#include "base/text/type_name.h"
#include "core/text/strings.h"
#include "data/definitions/db_context.h"
#include "data/floor.h"
#include "engine/scene/scenes.h"

namespace Vantor {

namespace {

void VisitValue(const TypeRegistry& types, const ValueType& type, const void* value, const RecordVisitor& visit,
    const RecordPlace& place) {
    switch (type.Kind) {
    case ValueKind::Record: return VisitRecords(types, *type.Class, value, visit, place);
    case ValueKind::List: {
        const std::size_t size = type.Size(value);
        for (std::size_t i = 0; i < size; ++i) {
            const void* element = type.At(const_cast<void*>(value), i);
            // An element has an index and no name, by which ToText tells it from a member.
            VisitValue(types, *type.Element, element, visit, {.Above = &place, .Index = i});
        }
        return;
    }
    case ValueKind::Optional:
        // An optional adds nothing to the path: what it holds stands where the member does.
        if (const void* held = type.Get(value)) VisitValue(types, *type.Element, held, visit, place);
        return;
    case ValueKind::Pointer:
        if (const void* held = type.Get(value)) {
            // The held object may be of a derived class, so its own description is looked up. A
            // class that the registry does not know is passed over.
            const Type* own = types.Find(type.DynamicType(held));
            if (own) VisitRecords(types, *own, type.WholeObject(held), visit, place);
        }
        return;
    // References to other records end here too, which keeps the walk inside one record.
    default: return;
    }
}

bool IsNegative(const ValueType& type, const void* value) {
    if (type.GetInteger) return type.GetInteger(value) < 0;
    if (type.GetNumber) return type.GetNumber(value) < 0;
    return *type.Native == typeid(BigInt) && *static_cast<const BigInt*>(value) < 0;
}

std::string FaultOfNumbers(const IDbEntity&, const Type& type, const void* object) {
    std::vector<std::string> negative;
    for (const Member& member : type.Members())
        if (member.InDocuments && IsNegative(*member.Value, member.Of(object))) negative.push_back(member.JsonName);
    return negative.empty() ? "" : Text::JoinToString(negative, " and ") + " must be 0 or more";
}

} // namespace

std::string DescribeFault(const IDbEntity& record, const RecordPlace& place, std::string_view fault) {
    const std::string where = ToText(place);
    return Text::Format(
        "{0} '{1}': {2}{3}{4}", TypeName(typeid(record)), record.Id, where, where.empty() ? "" : ": ", fault);
}

std::string ToText(const RecordPlace& place) {
    if (!place.Above) return std::string(place.Name);
    const std::string above = ToText(*place.Above);
    // A null data() marks a list element. The path grows from the top: "slots", "slots[4]",
    // "slots[4].slotId".
    if (!place.Name.data()) return Text::Format("{0}[{1}]", above, place.Index);
    return above.empty() ? std::string(place.Name) : Text::Format("{0}.{1}", above, place.Name);
}

void VisitRecords(const TypeRegistry& types, const Type& type, const void* object, const RecordVisitor& visit,
    const RecordPlace& place) {
    // An object comes before what it holds, so its faults are listed first.
    visit(type, object, place);
    for (const Member& member : type.Members()) {
        if (member.InDocuments) {
            VisitValue(types, *member.Value, member.Of(object), visit, {.Above = &place, .Name = member.JsonName});
        }
    }
}

void CheckAllRecords(const TypeRegistry& types, const IDbContext& configs, std::vector<std::string>& faults,
    const FaultFinder& faultOf) {
    for (const IDbCollection& table : configs.AllTables()) {
        for (const IDbCollection::Entry& record : table.Entries()) {
            // The cast gives the start of the whole object, as Member::Of needs; its IDbEntity
            // part may start elsewhere.
            VisitRecords(types, table.EntityType(), dynamic_cast<const void*>(record.get()),
                [&](const Type& type, const void* object, const RecordPlace& place) {
                    const std::string fault = faultOf(*record, type, object);
                    if (!fault.empty()) faults.push_back(DescribeFault(*record, place, fault));
                });
        }
    }
}

void CheckNoneIsNegative(const IDbContext& configs, std::vector<std::string>& faults) {
    CheckAllRecords(Engine::Scenes::Types(), configs, faults, FaultOfNumbers);
}

} // namespace Vantor
