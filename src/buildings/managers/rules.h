#pragma once

#include "data/definitions/db_context.h"

namespace Client {

// Cards reach somebody: chests name missions that exist, and a mission gives only to the managers of its location.
void CheckManagerCards(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
