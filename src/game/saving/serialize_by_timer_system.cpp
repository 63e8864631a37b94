#include "game/saving/serialize_by_timer_system.h"

#include "data/save/player_profile_service.h"
#include "ecs/components/timer.h"
#include "game/saving/mission_components.h"

namespace Client {

void SerializeByTimerSystem::Execute() {
    const Entity* saving = _game.GetSingleEntity<CSerializationByTimer>();
    if (!saving || saving->Has<CTimer>()) return;
    StartTimer(); // first, so that a save that fails is not tried again in every frame
    _profile.Save(false);
}

void SerializeByTimerSystem::StartTimer() {
    if (Entity* saving = _game.GetSingleEntity<CSerializationByTimer>()) AddTimer(*saving, DeltaSerialization);
}

} // namespace Client
