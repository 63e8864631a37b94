#pragma once

#include "data/definitions/db_context.h"

namespace Client {

// Where there is a location for timed events they have a skin, a timetable with an end, places from the best to the
// worst and a picture for each reward. Seasons have days that exist.
void CheckEvents(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
