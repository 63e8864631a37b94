#pragma once

#include "data/definitions/db_context.h"

namespace Client {

// The templates that the tables of the works name exist, and carry what the game asks of them: every look of a building
// has its body, every plot its price, every machine the timelines that its cycle waits for.
void CheckWorksTemplates(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
