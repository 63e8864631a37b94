#pragma once

#include "data/definitions/db_context.h"

namespace Client {

// Every quest can be shown, done and paid on its island. And the quests of the island where a building is new bring the
// cards with which its manager opens the first two gates, so that those never wait for luck.
// Nor does a quest for the levels of all managers.
void CheckQuests(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client
