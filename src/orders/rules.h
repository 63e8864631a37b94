#pragma once

#include "data/definitions/db_context.h"

namespace Client {

// Without orders the warehouse fills up and the works stop: each island needs some that can be offered and paid.
void CheckOrders(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
