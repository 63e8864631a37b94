#pragma once

#include "data/definitions/db_context.h"

#include <string>
#include <vector>

namespace Client {

// The map has a place for every mission, and its step levels go beyond the last one.
void CheckMap(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
