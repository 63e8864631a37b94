/*
 * Picks random points in an ellipse and walks an animal straight to one of them per action.
 */
#include "scene/dormant/animals.h"

#include "base/math/random.h"
#include "engine/motion/tween.h"
#include "framework/helpers/math_extensions.h"

#include <cmath>

namespace Client {

using namespace Engine;

Vec3 AnimalRandomArea::RandomPoint() const {
    // The square root spreads the points evenly over the area; without it they would crowd in the
    // middle. A draw of 0.25 gives half the radius, so 1 unit along x for a size of 4.
    const Vec2 offset = OnUnitCircle() * std::sqrt(Random::Global().Float(0, 1)) * _size / 2.f;
    return Tm().Position() + Vec3(offset.x, 0, offset.y);
}

void AnimalRandomAreaWalker::OnCreate() {
    if (_randomPointAtStart) Tm().SetPosition(_circleArea->Tm().Position());
    if (_randomRotAtStart) Tm().SetLocalAngles(AnyHeading());
}

Task<> AnimalRandomAreaWalker::ActionAsync(CancellationToken token) {
    const Vec3 target = _circleArea->RandomPoint();
    Tm().LookAt(target);
    const bool hasArrived = co_await Tweens::Move(Tm(), target, _speed).BySpeed().Ease(Ease::Linear).Wait(token);
    // A walk that was cut short leaves the animal facing its target.
    if (hasArrived && _randomRotAtStart) Tm().SetLocalAngles(AnyHeading());
}

} // namespace Client
