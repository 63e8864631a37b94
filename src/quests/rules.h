#pragma once

#include "data/definitions/db_context.h"

namespace Client {

// Every quest can be shown, done and paid on its island, and none waits for luck with cards: the quests of the island
// where a building is new bring those with which its manager opens the first two gates, and an island's quests bring
// those that its quest for the levels of all managers needs.
void CheckQuests(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
