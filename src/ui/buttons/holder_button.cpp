/*
 * Drives buttons that click repeatedly while held, faster as the hold goes on. OnPointerDown makes
 * the first click, Update makes the later ones at the intervals from CalcDelta, and Reset ends the
 * hold. HolderButtonSingle turns each click into events.
 */
#include "ui/buttons/holder_button.h"

#include "base/time/clock.h"
#include "framework/helpers/game_object_extensions.h"
#include "ui/buttons/ui_button_animation.h"

#include <algorithm>
#include <cmath>
#include <utility>

using namespace Engine;

namespace Vantor {

void RepeatingButton::OnPointerDown(const Finger& finger) {
    if (!_isInteractable || _isHold) return;
    Touch::Hear({.Point = finger.Start, .Button = Object()});
    // Set before DoClick, so that a handler which disables the button can end this hold through
    // Reset.
    _isHold = true;
    if (const auto animation = Object().Find<UIButtonAnimation>()) animation->PlayDown();
    DoClick();
}

void RepeatingButton::Reset() {
    // Without a hold nothing happens, so PlayUp is not played for a press that did not take place.
    if (!std::exchange(_isHold, false)) return;
    _timeFromStart = _collectedTime = 0;
    if (const auto animation = Object().Find<UIButtonAnimation>()) animation->PlayUp();
}

bool RepeatingButton::ChangeInteractable(bool interactable) {
    if (std::exchange(_isInteractable, interactable) == interactable) return false;
    Reset();
    return true;
}

void RepeatingButton::Update() {
    if (!_isHold) return;
    constexpr float tolerance = 1e-6f;
    _collectedTime += Clock::Delta();
    // One long frame can make several clicks, and the time left over counts towards the next.
    // _isHold is tested each round because a click may end the hold; the tolerance absorbs
    // rounding errors in the sums.
    for (float interval = CalcDelta(); _isHold && interval <= _collectedTime + tolerance; interval = CalcDelta()) {
        _timeFromStart += interval;
        _collectedTime -= interval;
        DoClick();
    }
}

float RepeatingButton::CalcDelta() const {
    // Still zero until the first repeat, which therefore waits for StartDeltaTime.
    if (_timeFromStart == 0) return StartDeltaTime;
    const float share = std::min(_timeFromStart / DurationToMaxSpeed, 1.f);
    // Squaring makes the speed-up gentle at first: halfway through DurationToMaxSpeed the share is
    // 0.5, its square 0.25, and the interval has gone a quarter of the way from MaxDeltaTime to
    // MinDeltaTime.
    return std::lerp(MaxDeltaTime, MinDeltaTime, share * share);
}

void HolderButtonSingle::OnCreate() {
    if (!_matReplace) _matReplace = Object().Find<UIMaterialReplace>();
}

void HolderButtonSingle::SetInteractable(bool interactable) {
    // Updated on each call, as it also depends on _visualInteractionDisabled; the material below
    // is touched just when the state changes.
    SetActive(_activeWithButtonInteractable, interactable && !_visualInteractionDisabled);
    if (ChangeInteractable(interactable) && _matReplace) _matReplace->SetReplaced(!interactable);
}

void HolderButtonSingle::SetVisualInteractionDisabled(bool isDisabled) {
    _visualInteractionDisabled = isDisabled;
    SetActive(_activeWithButtonInteractable, Interactable() && !isDisabled);
}

void HolderButtonSingle::ResetActions() {
    Hold.Clear();
    HoldWithCooldown.Clear();
}

void HolderButtonSingle::DoClick() {
    Hold.Raise();
    // With a cooldown of 0.5 and the last pulse at 1.0, a click at 1.2 stops here and one at 1.5
    // goes through.
    if (Clock::Real() - _lastPulseTime < _pulseCooldown) return;
    _lastPulseTime = Clock::Real();
    HoldWithCooldown.Raise();
}

} // namespace Vantor
