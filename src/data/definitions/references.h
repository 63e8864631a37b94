#pragma once

#include "data/definitions/db_context.h"

#include <string>

// Definitions name each other by id. Once all tables are read, the database turns the ids into pointers, in records and
// in whatever stands inside them. Marks in the descriptions say which:
//
//     types.Describe<ManagerDefinition>("Client.Buildings.Definitions.ManagerDefinition", "…")
//         .Member("Id", &ManagerDefinition::Id)
//         .Member("SlotId", &ManagerDefinition::SlotId).Mark(ForeignKey{typeid(SlotParamsDefinition)})
//         .Computed("Slot", &ManagerDefinition::Slot).Mark(KeyValue{"SlotId"});
//     types.Describe<SlotParamsDefinition>("Client.Buildings.Definitions.SlotParamsDefinition", "…")
//         .Member("Id", &SlotParamsDefinition::Id)
//         .Computed("Managers", &SlotParamsDefinition::Managers).Mark(TableReference());
namespace Vantor {

// A `const T*`, or a list of them: the record that the id in the named member stands for. An empty id leaves it null.
struct KeyValue {
    std::string ValueName;
};

// An id, or a list of them, of records of that class.
struct ForeignKey {
    const std::type_info& ParentEntityType;
};

// A list of `const T*`: all records whose foreign key is the id of this one, in the order of their table.
struct TableReference {};

// An int: the position of the record in its table, from 0. Objects inside a record have the position of the record.
struct CalculatedIndex {};

// The definitions do not fit together. The message has a line for each fault.
class DbBuilderException : public DbFrameworkException {
    using DbFrameworkException::DbFrameworkException;
};

// Fills the marked members of all records. The database does that while it is built.
void ResolveReferences(const TypeRegistry& types, const IDbContext& database);

} // namespace Vantor
