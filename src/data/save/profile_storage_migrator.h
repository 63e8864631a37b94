#pragma once

#include "core/types/types.h"

// The steps that bring old saves up to date, see migration.h. Each leaves alone what has the new form already: a save
// whose data version is damaged goes through them again.
namespace Vantor::ProfileStorageMigrator {

// The game now has several locations: records name theirs, and each has its own money.
void Migrate_1(Json& document, const TypeRegistry& types);

// Saved buildings no longer go by their position, but by an id.
void Migrate_2(Json& document);

} // namespace Vantor::ProfileStorageMigrator
