/*
 * Controls one play of a tween: waiting for it, taking it back, or jumping to its end.
 */
#include "ui/animation/ui_animation.h"

#include <utility>

using namespace Engine;

namespace Vantor {

UIAnimationInstance::UIAnimationInstance(Tween tween, std::function<void()> setEndState)
    : _tween(std::move(tween)), _setEndState(std::move(setEndState)) {}

Task<> UIAnimationInstance::PlayAsync() {
    // Made on the first wait; later waits share its token, so one Cancel ends them all.
    if (!_wait) _wait.emplace();
    co_await _tween.Wait(_wait->Token());
}

void UIAnimationInstance::Stop() {
    // Cleared even if the tween is already over, so that a later Finish has nothing to apply.
    _setEndState = nullptr;
    if (!IsPlaying()) return;
    _tween.Rewind();
    if (_wait) _wait->Cancel(); // which stops the tween, and lets nobody's code run in here
    if (IsPlaying()) _tween.Kill();
}

void UIAnimationInstance::Finish() {
    // Taken out first, because Stop clears the member. The end state is then set last, over the
    // values that the rewind brought back.
    const std::function<void()> setEndState = std::move(_setEndState);
    Stop();
    if (setEndState) setEndState();
}

} // namespace Vantor
