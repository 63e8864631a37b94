/*
 * Runs one flight at a time for an object that is shown at the start and hidden on landing.
 * PlayAsync kills the previous flight before it starts its own.
 */
#include "scene/dormant/effects/parabola_fly.h"

#include "engine/dormant/parabola_movement.h"

namespace Client {

using namespace Engine;

void ParabolaFlyComponent::OnCreate() {
    if (_movableObject) _movableObject->Object().SetActive(false);
}

Task<> ParabolaFlyComponent::PlayAsync() {
    Stop(true);
    if (!_movableObject) co_return;
    _movableObject->Object().SetActive(true);
    _flight = DOParabola2DMove(*_movableObject, StartPos(), EndPos(), _height, _duration).Ease(_ease);
    const bool hasLanded = co_await _flight.Wait();
    // Tested again after the wait: the object may be gone, or a newer flight may be using it and
    // must not be hidden.
    if (hasLanded && _movableObject && !IsPlaying()) _movableObject->Object().SetActive(false);
}

void ParabolaFlyComponent::Stop(bool instant) {
    if (instant) _flight.Kill();
}

} // namespace Client
