#pragma once

#include "data/definitions/db_context.h"

namespace Client {

// What keeps the works of every mission running: goods find their way, the start is free, and all that can be bought
// has an effect.
void CheckWorks(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
