/*
 * Install lists the systems, and Initialize later asks the container for each one and registers
 * it; one that throws is logged and left out, and the rest still register.
 */
#include "app/mission_ecs_installer.h"

#include "base/log.h"

namespace Client {

void MissionEcsInstaller::Install(Container& mission) {
    _mission = &mission;
    AddLogicSystems();
    AddVisualSystems();
}

void MissionEcsInstaller::Initialize() {
    QEcs::EcsRunner& runner = _mission->Get<QEcs::EcsRunner>();
    for (const Entry& entry : _entries) {
        try {
            runner.Register(entry.Feature, {&entry.Get(*_mission)});
        } catch (...) {
            Log::Exception("A system could not be made");
        }
    }
}

} // namespace Client
