/*
 * Slides each cloud sideways off its place and can put it back. The positions read at creation are
 * the homes that SetCovering restores, once it has stopped the tweens that would otherwise go on
 * moving the clouds.
 */
#include "screens/map/chart/clouds_animation_object.h"

#include "base/tasks/waits.h"
#include "engine/motion/tween.h"

using namespace Engine;

namespace Client {

void CloudsAnimationObject::OnCreate() {
    for (const Ref<Transform>& cloud : _cloudsTransforms) _homes.push_back(cloud->LocalPosition());
}

void CloudsAnimationObject::SetCovering(bool isCovering) {
    StopAnimation();
    for (std::size_t i = 0; i < _homes.size(); ++i) _cloudsTransforms[i]->SetLocalPosition(_homes[i]);
    Object().SetActive(isCovering);
}

Task<> CloudsAnimationObject::PlayAnimation() {
    _parting = {};
    for (const Ref<Transform>& cloud : _cloudsTransforms) {
        // The way is relative, and its sign follows the side: by default a cloud at x = -300 ends
        // at -1300.
        const Vec3 way = cloud->LocalPosition().x >= 0 ? _endPos : -_endPos;
        Tweens::MoveLocal(*cloud, way, _durationSec)
            .Relative()
            .Delay(_delay.GetRandom())
            .Ease(Ease::InCubic)
            .RealTime();
    }
    // Waits out the longest possible delay, whatever the clouds drew: by default 3 + 1 = 4
    // seconds.
    return RealDelay(_durationSec + _delay.Max(), _parting.Token());
}

void CloudsAnimationObject::StopAnimation() {
    _parting.Cancel();
    Tweens::KillAllBelow(Object());
}

Task<> CloudsAnimationObject::StopAsync(CancellationToken) {
    StopAnimation();
    return {};
}

} // namespace Client
