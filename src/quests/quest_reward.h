#pragma once

#include "data/definitions/db_context.h"
#include "ecs/contexts/game_context.h"
#include "game/quests/mission_task_definition.h"

namespace Client {

// What a quest pays. That is its reward as it stands, but a chest with a rule for seconds of income gets those coins
// laid in, which no chest does by itself. A chest that does not exist, or a rule without a mode, throws.
RewardPtr RewardOfQuest(const MissionTaskDefinition& quest, const IDbContext& configs, GameContext& game);

} // namespace Client
