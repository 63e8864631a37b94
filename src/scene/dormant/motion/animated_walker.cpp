/*
 * Steers a figure's body apart from the spline walker that can carry it, and mirrors the body by
 * the sign of the walker's movement along x. Enable switches walking and the following of
 * direction together.
 */
#include "scene/dormant/motion/animated_walker.h"

#include "engine/motion/tween.h"

namespace Client {

using namespace Engine;

void AnimatedWalkerObjectFacade::Enable(bool walks) {
    _walker->SetEnabled(walks);
    _needUpdateDir = walks;
}

void AnimatedWalkerObjectFacade::WalkerReset() {
    _walker->Spline().Refresh();
    _walker->T = 0;
    _walker->Tm().SetPosition(_walker->Spline().PointAt(0));
    // Forgets the last x, so that the jump to the first point does not count as a step.
    _lastX.reset();
}

void AnimatedWalkerObjectFacade::ResetParent() {
    _animation->Tm().SetParent(&*_parent, Keep::Local);
    _animation->Tm().SetLocalPosition({});
}

Task<> AnimatedWalkerObjectFacade::MoveToPosAsync(Vec3 position, float speed, CancellationToken token) {
    co_await Tweens::Move(_animation->Tm(), position, speed).BySpeed().Ease(Ease::InCubic).Wait(token);
}

void AnimatedWalkerObjectFacade::Update() {
    if (!_mirrorAnimation || !_needUpdateDir) return;
    const float x = _walker->Tm().Position().x;
    // Without a last x the difference is 0, and Face leaves the mirroring as it is.
    Face(x - _lastX.value_or(x));
    _lastX = x;
}

void AnimatedWalkerObjectFacade::Face(float alongX) {
    // A step of -3 mirrors an ordinary body but not a flipped one, which already faces that way.
    if (alongX != 0) _animation->SetMirrored((alongX < 0) != _isFlipped);
}

} // namespace Client
