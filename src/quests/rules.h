#pragma once

#include "data/definitions/db_context.h"

namespace Client {

// Every quest can be shown, done and paid on its island, and none waits for luck with cards: what it needs for levels
// of managers, or for the gates of machines, other quests bring. And those of the island where a building is new bring
// the cards with which its manager opens the first two gates.
void CheckQuests(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
