#include "ecs/components/timer.h"

#include "ecs/entities/entity.h"

namespace QEcs {

void AddTimer(Entity& entity, float seconds) { AddTimer(entity, seconds, seconds); }

void AddTimer(Entity& entity, float current, float max) { *entity.Change<CTimer>() = {{}, {current, max}}; }

CTimerStorage ToStorage(const CTimer* timer) { return timer ? CTimerStorage(*timer) : CTimerStorage(); }

void TryAddTimer(Entity& entity, const std::optional<CTimerStorage>& saved, bool isPaused) {
    if (!saved) return;
    *entity.Change<CTimer>() = {{}, *saved};
    if (isPaused) entity.Add<CTimerPaused>();
}

void SetGlobalTimer(Entity& entity, DateTime start, DateTime end) { *entity.Change<CGlobalTimer>() = {{}, start, end}; }

} // namespace QEcs
