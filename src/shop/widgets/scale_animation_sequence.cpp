/*
 * Runs an endless scale tween from OnEnable until Pause, which kills it and puts the initial scale
 * back, so that a stop in mid-swell leaves no odd size.
 */
#include "shop/widgets/scale_animation_sequence.h"

namespace Client {

using namespace Engine;

void ScaleAnimationSequence::OnEnable() {
    _sequence = Sequence()
                    .Append(Tweens::Scale(*_transform, _target, _toTarget).Ease(_toTargetEase))
                    .Append(Tweens::Scale(*_transform, _initial, _toInitial).Ease(_toInitialEase))
                    .Wait(_duration)
                    .Start()
                    .Loops(-1, _loopType);
}

void ScaleAnimationSequence::Pause() {
    std::exchange(_sequence, {}).Kill();
    if (_transform) _transform->SetLocalScale(_initial);
}

} // namespace Client
