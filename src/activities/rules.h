#pragma once

#include "data/definitions/db_context.h"

namespace Client {

// The sail can be filled: what there is to buy on an island raises three quarters of the wind that the next one asks
// for, and orders bring the rest.
void CheckActivities(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
