#pragma once

#include "data/definitions/content_pack.h"

namespace Client {

// An offer in the side panel has a button that goes when its time is over, its window has what it shows, and an offer
// of a manager's levels says for whom it is.
void CheckOffers(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
