#pragma once

#include "data/definitions/content_pack.h"

namespace Client {

// Every item can be shown and bought, no page of the shop is empty, and the free chest is what others take it for.
void CheckCatalogue(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
