#pragma once

#include "data/definitions/db_context.h"

namespace Vantor {

// What a layout shows by location is an item of the LocationItemsDefinition, or else the sprite or term of that name.
void CheckAdaptiveViews(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Vantor
