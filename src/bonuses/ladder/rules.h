#pragma once

#include "data/definitions/db_context.h"

namespace Client {

// The ladder is what its window promises: a step for each place, each for a video and twice as strong as the one below,
// and a chest at the top.
void CheckProductionBonuses(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
