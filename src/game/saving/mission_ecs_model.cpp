/*
 * Copies the mission's last active time, open time away and reward flag between the game context
 * and a save record that carries the mission's id.
 */
#include "game/saving/mission_ecs_model.h"

#include "base/time/game_clock.h"
#include "ecs/contexts/game_context.h"
#include "game/saving/mission_components.h"
#include "game/world/core_model.h"

namespace Client {

std::shared_ptr<MissionStorage> MissionEcsModel::Save() {
    auto record = std::make_shared<MissionStorage>();
    record->SegmentId = _core.CurrentMissionDef()->Id;
    // Before any frame has been noted, the clock's present time stands in.
    record->LastWriteTime = _game.GetValue<CMissionLastKnownActiveTime>(_clock.GetDateTimeUTC()).Ticks();
    record->OfflineUserSec = _game.GetValue<CMissionOfflineUserSec>();
    record->MissionRewardReceived = _game.Has<CMissionRewardReceived>();
    return record;
}

bool MissionEcsModel::Load(std::shared_ptr<MissionStorage> saved) {
    if (!saved) return true;
    // A record of another mission is refused before anything is set, while no record at all counts
    // as success and changes nothing.
    if (saved->SegmentId != _core.CurrentMissionDef()->Id) return false;
    _game.SetFromTicks<CMissionLastKnownActiveTime>(saved->LastWriteTime);
    _game.Set<CMissionOfflineUserSec>(saved->OfflineUserSec);
    _game.SetFlag<CMissionRewardReceived>(saved->MissionRewardReceived);
    return true;
}

} // namespace Client
