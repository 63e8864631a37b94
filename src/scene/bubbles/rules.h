#pragma once

#include "data/definitions/db_context.h"

#include <string>
#include <vector>

namespace Client {

// Warehouse and managers have their bubbles, every icon exists, and the numbers can be read.
void CheckInteractions(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
