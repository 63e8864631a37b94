#pragma once

#include "data/save/migration.h"

namespace Vantor {

// For whoever writes a migration step: finds the members that it has forgotten to remove or to add.
class VerifyingJsonDataMigrator {
public:
    explicit VerifyingJsonDataMigrator(TypeRegistry& types) : _types(types) {}

    // Brings the document of a T, or each in a list of them, up to date, and answers whether a step has run. If so, it
    // must have the members of a T of this build; else MigrationException names the difference.
    template <class T> bool TryMigrate(Json& document) const { return TryMigrate(document, _types.Value<T>()); }

private:
    bool TryMigrate(Json& document, const ValueType& record) const;
    void Verify(const Json& document, const ValueType& record) const;

    TypeRegistry& _types;
};

} // namespace Vantor
