/*
 * Stretches or shrinks running timers to the present cycle length, for one building or for the
 * traps of a sector.
 */
#include "buildings/production/cycle_timers.h"

#include "buildings/model/child_components.h"
#include "buildings/model/production_components.h"
#include "ecs/components/timer.h"

namespace Client {

namespace {

void RescaleTimer(Entity& entity, float seconds) {
    // Without a timer nothing is running, and a Max of 0 would be divided by below.
    if (const CTimer* running = entity.Get<CTimer>(); !running || running->Max <= 0) return;
    const auto timer = entity.Change<CTimer>();
    // Needs the old Max, so it comes first: 3 of 12 seconds becomes 2 of 8.
    timer->Current = timer->Current / timer->Max * seconds;
    timer->Max = seconds;
}

} // namespace

void FitCycleTimer(Entity& building) { RescaleTimer(building, building.GetValue<CCycleProdDurationScaled>()); }

void FitTrapTimers(Entity& sector) {
    for (Entity& trap : sector.GetValue<CSectorGPoints>())
        RescaleTimer(trap, sector.GetValue<CCycleProdDurationScaled>());
}

} // namespace Client
