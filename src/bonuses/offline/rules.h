#pragma once

#include "data/definitions/db_context.h"

namespace Client {

// The texts about time away and time skips say what these bring.
void CheckOfflineBonuses(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
