// All systems of a mission. In every frame the features run one after the other, Global, Logic, Visual, and in each of
// them the systems in the order in which they stand here.
#include "app/mission_ecs_installer.h"
#include "ecs/systems/features.h"
#include "ecs/systems/global_systems.h"
#include "game/saving/serialization_state_system.h"
#include "game/saving/serialize_by_timer_system.h"

namespace Client {

void MissionEcsInstaller::AddSystems() {
    using namespace QEcs;
    using namespace QEcs::Feature;

    // Time and saving
    Add<GlobalCleanupSystem, GlobalTickSystem, GlobalTimerSystem, TimerSystem>(Global);
    Add<SerializationStateSystem, SerializeByTimerSystem>(Global);
}

} // namespace Client
