/*
 * Turns the settings of each animation kind into a running tween. CreateAnimation builds the tween
 * for the object, and Timed::Play adds delay, loops, ease and real time. Fade, Scale and Slide
 * also pass a function that sets the final value, for UIAnimationInstance::Finish to call; the
 * punch kinds need none.
 */
#include "ui/animation/animation_kinds.h"

#include "base/math/color_extensions.h"
#include "engine/canvas/graphics/graphic.h"
#include "framework/helpers/game_object_extensions.h"

using namespace Engine;

namespace Vantor {

namespace Animations {

UIAnimationInstance Timed::Play(Tween tween, std::function<void()> setEndState) const {
    // Two loops there and back end at the start, so the end state is dropped; three end at the
    // target and keep it. Endless play keeps it too, as -1 % 2 is -1 in C++.
    if (LoopType == Loop::YoYo && NumberOfLoops % 2 == 0) setEndState = nullptr; // it comes back
    return {tween.Delay(StartDelay).Loops(NumberOfLoops, LoopType).Ease(Ease).RealTime(), std::move(setEndState)};
}

UIAnimationInstance Fade::CreateAnimation(Transform& content) const {
    const Ref<Graphic> graphic = GetExistingComponent<Graphic>(content.Object());
    // Set at once and not by the tween, so the object already has this opacity during StartDelay.
    graphic->SetColor(ReplaceA(graphic->Color(), From));
    return Play(Tweens::Fade(*graphic, To, Duration), [graphic, to = To] {
        // This can run long after the call, so it holds its own copy of the target and tests the
        // reference before use.
        if (graphic) graphic->SetColor(ReplaceA(graphic->Color(), to));
    });
}

UIAnimationInstance Scale::CreateAnimation(Transform& content) const {
    if (From) content.SetLocalScale(*From);
    return Play(Tweens::Scale(content, By, Duration), [place = Ref(content), to = By] {
        if (place) place->SetLocalScale(to);
    });
}

UIAnimationInstance Slide::CreateAnimation(Transform& content) const {
    const Ref<RectTransform> rect = RectTransform::Of(content.Object());
    return Play(Tweens::MoveAnchored(*rect, To, Duration), [rect, to = To] {
        if (rect) rect->SetAnchoredPosition(to);
    });
}

UIAnimationInstance Move::CreateAnimation(Transform& content) const {
    return Play(Tweens::PunchPosition(content, By, Duration, Vibrato, Elasticity));
}

UIAnimationInstance PunchScale::CreateAnimation(Transform& content) const {
    return Play(Tweens::PunchScale(content, To, Duration, Vibrato, Elasticity));
}

UIAnimationInstance Rotate::CreateAnimation(Transform& content) const {
    return Play(Tweens::PunchTurn(content, By, Duration, Vibrato, Elasticity));
}

} // namespace Animations

} // namespace Vantor
