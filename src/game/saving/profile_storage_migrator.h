#pragma once

#include "data/save/migration.h"

// The steps that bring old saves up to date, in their order, see migration.h. Each leaves alone what has the new form
// already: a save whose data version is damaged goes through them again.
namespace Client::ProfileStorageMigrator {

std::vector<MigrationStep> Steps(const TypeRegistry& types);

} // namespace Client::ProfileStorageMigrator
