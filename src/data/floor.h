#pragma once

#include "data/save/migration.h"

#include <string>
#include <vector>

namespace Vantor {

class IDbContext;
class TypeRegistry;

void DescribeData(TypeRegistry& types);

// The player's save and its update actions. The steps are those that bring older saves up to date.
void DescribeSave(TypeRegistry& types, std::vector<MigrationStep> steps = {});

// No member of a definition is below 0, be it a price, a time or a count.
void CheckNoneIsNegative(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Vantor
