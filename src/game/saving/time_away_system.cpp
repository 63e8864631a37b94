/*
 * Measures the gap since the last noted frame and adds it to the unpriced time away.
 */
#include "game/saving/time_away_system.h"

#include "game/missions/play_session.h"
#include "game/saving/mission_components.h"

namespace Client {

void TimeAwaySystem::Execute() {
    const DateTime now = _session.ThisFrame();
    const float away = _session.TimeAwaySince(_game.GetValue<CMissionLastKnownActiveTime>(now));
    if (away > 0) _game.Change<CMissionOfflineUserSec>(away);
    // Must come last, or the gap would be lost.
    _game.Set<CMissionLastKnownActiveTime>(now);
}

} // namespace Client
