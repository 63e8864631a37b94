/*
 * Moves the trade ship along its spline; entering and leaving a phase both put it at its rest
 * point with the wake stopped.
 */
#include "animation/timelines/trade_timelines.h"

#include "framework/helpers/game_object_extensions.h"

namespace Client {

using namespace Engine;

void TradeTimeline::OnEnter() {
    OnExit();
    SetActive(_goContainers, false);
}

void TradeTimeline::OnExit() {
    _walkerActor->ResetActor(*_restPoint);
    _particleSystemActorActor->Stop();
}

Task<> TradeTimeline::SailTo(Ref<Transform> point, float wholeWaySec, CancellationToken token) {
    SplineWalker& ship = _walkerActor->Walker();
    // A spline of 40 units and 20 seconds give a speed of 2, so a point halfway along is reached
    // after 10 seconds.
    ship.Speed = ship.Spline().Length() / wholeWaySec;
    _particleSystemActorActor->PlayAsync().Forget();
    return _walkerActor->PlayAsync({BezierWalkingType::ToPoint, point}, token);
}

Task<> TradeBuildingBeforeLoad::PlayAnimationAsync(float, float, CancellationToken token) {
    co_await SailTo(_idlePoint, _arriveTimeSec, token);
    _particleSystemActorActor->Stop();
}

} // namespace Client
