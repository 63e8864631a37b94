#pragma once

#include "data/definitions/content_pack.h"

namespace Client {

// Every item can be shown and bought, no page of the shop is empty, and there is a free chest.
void CheckCatalogue(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
