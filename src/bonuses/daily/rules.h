#pragma once

#include "data/definitions/db_context.h"

namespace Client {

// Every daily gift has a reward, a picture and a place in the window.
void CheckDailyBonus(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
