/*
 * Runs a machine's work phase: an optional mover is awaited first, then the building's loop,
 * scaler, painter and particles are started without waiting for each other.
 */
#include "animation/timelines/production/common_cycle.h"

#include "animation/timelines/production/cycle_progress.h"

namespace Client {

Task<> CommonCycle::PlayAnimationAsync(float totalSec, float leftSec, CancellationToken token) {
    // A phase without a timer shows nothing, not even the particles.
    if (totalSec <= 0) co_return;
    if (const auto mover = Object().Find<IMover>()) co_await mover->DoMove(totalSec, leftSec, token);
    if (_buildingActor && !_workTrigger.empty()) _buildingActor->Loop(_workTrigger);
    if (const auto scaler = Object().Find<IScaler>()) scaler->DoScale(totalSec, leftSec, token).Forget();
    if (const auto painter = Object().Find<IPainter>()) painter->DoColor(totalSec, leftSec, token);
    co_await _vfxActor->PlayAsync();
}

} // namespace Client
