/*
 * Plays a press and a release on one rectangle, with a state that lets the release wait for the
 * press. PlayDown starts at once, PlayUp only marks the release as due, and Update starts it when
 * nothing is playing any more. Stop skips the waiting.
 */
#include "ui/buttons/ui_button_animation.h"

#include "ui/buttons/ui_button.h"

using namespace Engine;

namespace Vantor {

void UIButtonAnimation::OnCreate() {
    _animDown = UIAnimatorSettings::Find(_press);
    _animUp = UIAnimatorSettings::Find(_release);
    if (const Ref<UIButton> button = Object().Find<UIButton>(); button && !_content) _content = button->Content();
    if (!_content) _content = RectTransform::Of(Object());
}

void UIButtonAnimation::PlayDown() {
    if (!IsActive()) return;
    _state = Down;
    if (_animDown) Play(*_animDown);
}

void UIButtonAnimation::PlayUp() {
    if (_state == Up) return;
    _state = DueUp;
    // Without a running press the release starts in this very call, not a frame later.
    Update();
}

void UIButtonAnimation::Update() {
    if (_state != DueUp || IsAnimating()) return;
    _state = Up;
    if (_animUp) Play(*_animUp);
}

void UIButtonAnimation::Stop() {
    if (_state != Up) {
        _state = Up;
        _currentAnim.Stop();
        // The release is started only so that Finish below can jump to its end, which is the
        // raised pose.
        if (_animUp && _content) Play(*_animUp);
    }
    _currentAnim.Finish(); // rewinding a release would leave the button pressed
}

void UIButtonAnimation::Play(const IAnimation& animation) {
    _currentAnim.Stop();
    _currentAnim = animation.CreateAnimation(*_content);
}

} // namespace Vantor
