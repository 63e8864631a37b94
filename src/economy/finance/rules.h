#pragma once

#include "data/definitions/content_pack.h"

namespace Client {

// The currencies that the code knows exist, and every resource can be stored and shown.
void CheckResources(const IDbContext& configs, std::vector<std::string>& faults);

// Wherever a price or a reward stands: its resource exists, its amount can be paid or given, a pack has no gaps,
// and the picture and the effect that it names are there.
void CheckPricesAndRewards(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
