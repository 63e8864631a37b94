#pragma once

#include "data/definitions/content_pack.h"

namespace Client {

// Every item that the shop lists has a card and a section, the welcome-back window has its offer, and a player who has
// never paid has a group.
void CheckOffers(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
