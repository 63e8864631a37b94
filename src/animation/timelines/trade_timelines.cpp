#include "animation/timelines/trade_timelines.h"

#include "engine/motion/tween.h"
#include "framework/helpers/game_object_extensions.h"

#include <cmath>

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

Task<> TradeTimeline::SailTo(Ref<Transform> point, float wholeWaySec, float startPace, CancellationToken token) {
    const Ref<SplineWalker> ship = _walkerActor->Walker();
    const Spline& way = ship->Spline();
    const float seconds = wholeWaySec * std::abs(way.ShareAt(way.Nearest(point->Position()).T) - way.ShareAt(ship->T));
    const auto setPace = [ship, meanSpeed = way.Length() / wholeWaySec](float pace) {
        if (ship) ship->Speed = pace * meanSpeed;
    };
    setPace(startPace);
    Tweens::Value(startPace, OppositePace(startPace), seconds, setPace).Ease(Ease::Linear).Wait(token).Forget();
    _particleSystemActorActor->PlayAsync().Forget();
    return _walkerActor->PlayAsync({BezierWalkingType::ToPoint, point}, token);
}

Task<> TradeBuildingBeforeLoad::PlayAnimationAsync(float, float, CancellationToken token) {
    co_await SailTo(_idlePoint, _arriveTimeSec, OppositePace(_dockPace), token);
    _particleSystemActorActor->Stop();
}

} // namespace Client
