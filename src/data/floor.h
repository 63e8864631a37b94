#pragma once

#include "data/save/migration.h"

namespace Vantor {

class TypeRegistry;

void DescribeData(TypeRegistry& types);

// The player's save and its update actions. The steps are those that bring older saves up to date.
void DescribeSave(TypeRegistry& types, std::vector<MigrationStep> steps = {});

} // namespace Vantor
