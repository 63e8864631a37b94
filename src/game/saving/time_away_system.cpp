#include "game/saving/time_away_system.h"

#include "base/time/game_clock.h"
#include "data/definitions/db_context.h"
#include "game/saving/mission_components.h"
#include "game/world/settings/global_consts_definition.h"

namespace Client {

TimeAwaySystem::TimeAwaySystem(GameContext& game, const IGameClock& clock, const IDbContext& configs)
    : _game(game), _clock(clock), _shortestAbsence(configs.Unique<GlobalConstsDefinition>()->OfflineMinTimeSec) {}

void TimeAwaySystem::Execute() {
    const DateTime now = _clock.GetDateTimeUTC();
    const auto gap = static_cast<float>(now.SecondsSince(_game.GetDateTime<CMissionLastKnownActiveTime>(now)));
    if (gap >= _shortestAbsence) _game.Change<CMissionOfflineUserSec>(gap);
    _game.Set<CMissionLastKnownActiveTime>(now);
}

} // namespace Client
