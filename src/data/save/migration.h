#pragma once

#include "base/error.h"
#include "core/json/json_serializer.h"

#include <vector>

namespace Vantor {

// A document cannot be brought to the form of this build, though it is sound. Damage is told by other errors.
class MigrationException : public Error {
    using Error::Error;
};

// It comes from a newer build, whose changes this one does not know.
class DataVersionTooHighException : public MigrationException {
    using MigrationException::MigrationException;
};

// Changes a document of the data version before it into one of its own.
using MigrationStep = std::function<void(Json& document)>;

// A mark for records whose form changes from build to build. Documents carry the number of the last step as their
// "ClassVersion"; when an older one is read, the steps that it lacks change it first.
//
//     types.Describe<ProfileStorage>(name).Mark(Migratable(name, {UseLocations, NameBuildings}))
//
// Never change a step that players have, but add another one at the end.
JsonHooks Migratable(std::string typeName, std::vector<MigrationStep> steps);

// The member that tells a document's version, and what early builds called it. Without either it is 0.
inline constexpr const char* DataVersionName = "ClassVersion";
inline constexpr const char* OldDataVersionName = "<>ClassVersion";
std::size_t DataVersionOf(const Json& document);

} // namespace Vantor
