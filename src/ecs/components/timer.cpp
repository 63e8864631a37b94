/*
 * Turns countdowns into records and back, and writes both kinds of timer straight into the
 * entity's component.
 */
#include "ecs/components/timer.h"

namespace QEcs {

CTimerStorage ToStorage(const CTimer* timer) { return timer ? CTimerStorage(*timer) : CTimerStorage{0, 0, true}; }

void TryAddTimer(Entity& entity, const std::optional<CTimerStorage>& saved, bool isPaused) {
    // Without a record, a timer that the entity has stays as it is, and isPaused counts for
    // nothing.
    if (!saved) return;
    *entity.Change<CTimer>() = CTimer(*saved);
    if (isPaused) entity.Add<CTimerPaused>();
}

void SetGlobalTimer(Entity& entity, DateTime start, DateTime end) { *entity.Change<CGlobalTimer>() = {{}, start, end}; }

} // namespace QEcs
