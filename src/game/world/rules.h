#pragma once

#include "data/definitions/db_context.h"

namespace Client {

// What the game relies on in locations, missions and constants.
void CheckWorld(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
