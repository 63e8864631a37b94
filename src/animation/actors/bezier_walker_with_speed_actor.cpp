/*
 * Starts, stops and places a spline walker, leaving walks with a destination to the shared walking
 * functions.
 */
#include "animation/actors/bezier_walker_with_speed_actor.h"

#include "animation/actors/walking.h"

namespace Client {

using namespace Engine;

Task<> BezierWalkerWithSpeedActor::PlayAsync(const PlayArgs& args, CancellationToken token) {
    switch (args.WalkType) {
    // The position is read once, so a point that moves later is not followed.
    case BezierWalkingType::ToPoint: return WalkToPointAsync(_walker, args.Point->Position(), token);
    case BezierWalkingType::ToNormPos: return WalkToNormalizedAsync(_walker, args.NormPos, token);
    case BezierWalkingType::None: break;
    }
    _walker->Goal.reset();
    _walker->SetEnabled(true);
    return {};
}

void BezierWalkerWithSpeedActor::Stop() {
    if (_walker) _walker->SetEnabled(false);
}

void BezierWalkerWithSpeedActor::ResetActor(const Transform& point) {
    // Disabling first calls off a walk in progress. The spline is refreshed before the nearest
    // place is sought on it.
    Stop();
    _walker->Spline().Refresh();
    SetWalkerToPosition(*_walker, point.Position());
}

} // namespace Client
