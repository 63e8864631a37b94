#pragma once

#include "data/definitions/db_context.h"

namespace Client {

// The table of what looks different from location to location, and the layouts that show it.
void CheckAdaptiveItems(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
