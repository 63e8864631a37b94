#pragma once

#include "data/definitions/content_pack.h"

namespace Client {

// Every chest can be shown and rolled, and the empty one exists.
void CheckChests(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
