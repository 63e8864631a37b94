#include "ecs/systems/systems.h"

#include "ecs/systems/step.h"

namespace QEcs {

void Systems::Subscribe() {
    for (System* system : _systems) TakeStep<&System::Subscribe>(*system);
}

void Systems::Initialize() {
    for (System* system : _systems) TakeStep<&System::Initialize>(*system);
}

void Systems::Execute() {
    for (const int stops = _stops; System * system : _systems) {
        if (_stops != stops) return;
        system->ExecuteMonitors();
        TakeStep<&System::Execute>(*system);
    }
}

void Systems::Cleanup() {
    for (const int stops = _stops; System * system : _systems) {
        if (_stops == stops) TakeStep<&System::Cleanup>(*system);
    }
}

void Systems::TearDown() {
    for (System* system : _systems) TakeStep<&System::TearDown>(*system);
}

void Systems::EndMonitors() {
    ++_stops;
    System::EndMonitors();
    for (System* system : _systems) system->EndMonitors();
}

} // namespace QEcs
