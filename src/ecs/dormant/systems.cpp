/*
 * Passes each step on to its systems in list order until one of them ends the monitors. TearDown
 * still reaches all of them after that.
 */
#include "ecs/dormant/systems.h"

#include "ecs/systems/step.h"

namespace QEcs {

template <auto Step> void Systems::TakeUntilStopped() {
    // A count limits the stop to the run in progress: if it goes from 0 to 1, the remaining
    // systems are skipped, while a later call starts from 1.
    const int stops = _stops;
    for (System* system : _systems) {
        if (_stops == stops) TakeStep<Step>(*system);
    }
}

void Systems::Subscribe() { TakeUntilStopped<&System::Subscribe>(); }
void Systems::Initialize() { TakeUntilStopped<&System::Initialize>(); }

void Systems::Execute() {
    const int stops = _stops;
    for (System* system : _systems) {
        if (_stops == stops) system->ExecuteMonitors();
        // Asked again, since the monitors of this same system may have caused a stop.
        if (_stops == stops) TakeStep<&System::Execute>(*system);
    }
}

void Systems::Cleanup() { TakeUntilStopped<&System::Cleanup>(); }

void Systems::TearDown() {
    for (System* system : _systems) TakeStep<&System::TearDown>(*system);
}

void Systems::EndMonitors() {
    ++_stops;
    System::EndMonitors();
    for (System* system : _systems) system->EndMonitors();
}

} // namespace QEcs
