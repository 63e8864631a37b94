/*
 * Turns the clicks of the Button on the same object into rate-limited Click events, and keeps
 * title, badge, colours and press animation in step with the button's state. OnCreate finds the
 * parts that the layout left out and subscribes to the Button. Pointer events drive just the
 * animation; clicks come by way of the Button. Both stop when SetInteractable switches the Button
 * off.
 */
#include "ui/buttons/ui_button.h"

#include "base/time/clock.h"
#include "framework/helpers/game_object_extensions.h"

using namespace Engine;

namespace Vantor {

void UIButton::OnCreate() {
    if (!_lbTitleLoc && _lbTitle) _lbTitleLoc = _lbTitle->Object().Find<Localize>();
    // Needs the localizer from the line above; without this, ApplyTerm would disable a localizer
    // whose term was set in the layout alone.
    if (_lbTitleLoc && _term.empty()) _term = _lbTitleLoc->Term();
    if (!_matReplace) _matReplace = Object().Find<UIMaterialReplace>();
    if (!_uiButtonAnimation) _uiButtonAnimation = Object().Find<UIButtonAnimation>();
    _button = Object().Find<Button>();
    if (_button) {
        _clicked = _button->OnClick.Subscribe([this] { TryClick(); });
        _button->Interactable = _interactable;
    }
    ApplyTerm();
    SetBadgeActive(false);
}

void UIButton::TryClick() {
    constexpr double tolerance = 1e-6; // six frames are a tenth of a second
    // With a time-out of 0.1, a click 0.0999995 s after the last one passes and one after 0.09 s
    // is dropped. Dropped clicks do not move _lastClickTime, so fast tapping cannot prolong the
    // wait. The first click passes because that time starts at minus infinity.
    if (Clock::Real() - _lastClickTime < _timeOut - tolerance) return;
    _lastClickTime = Clock::Real();
    Click.Raise();
}

// What it shows

void UIButton::SetTitleTerm(std::string term) {
    _term = std::move(term);
    ApplyTerm();
}

void UIButton::ApplyTerm() {
    if (!_lbTitleLoc) return;
    _lbTitleLoc->SetEnabled(!_term.empty());
    _lbTitleLoc->SetTerm(_term);
}

void UIButton::SetTitleText(std::string_view text) {
    // An enabled localizer could put its own text back over the literal one.
    if (_lbTitleLoc) _lbTitleLoc->SetEnabled(false);
    if (_lbTitle) _lbTitle->SetText(text);
}

void UIButton::SetBadgeActive(bool isActive) {
    if (_badge) _badge->SetActive(isActive);
}

void UIButton::SetInteractable(bool interactable) {
    _interactable = interactable;
    ShowLinkedObjects();
    if (_button) _button->Interactable = interactable;
    // With the Button off, OnPointerUp returns early, so the release has to be played and the
    // press forgotten here.
    if (!interactable && _uiButtonAnimation) {
        _uiButtonAnimation->Stop();
        _wasPressed = false;
    }
    InteractableChanged.Raise(interactable);
    if (_matReplace) _matReplace->SetReplaced(!_interactable); // a listener may have changed it again
}

void UIButton::SetVisualInteractionDisabled(bool isDisabled) {
    _visualInteractionDisabled = isDisabled;
    ShowLinkedObjects();
}

void UIButton::ShowLinkedObjects() {
    SetActive(_activeWithButtonInteractable, _interactable && !_visualInteractionDisabled);
}

// The finger

void UIButton::OnPointerDown(const Finger& finger) {
    if (!TakesPresses()) return;
    _wasPressed = true;
    OnPointerEnter(finger);
}

void UIButton::OnPointerEnter(const Finger&) {
    // _wasPressed lets a finger that slid off and came back press the button again, but not one
    // that went down elsewhere.
    if (TakesPresses() && _wasPressed && _uiButtonAnimation) _uiButtonAnimation->PlayDown();
}

void UIButton::OnPointerExit(const Finger&) {
    if (TakesPresses() && _wasPressed && _uiButtonAnimation) _uiButtonAnimation->PlayUp();
}

void UIButton::OnPointerUp(const Finger& finger) {
    if (!TakesPresses()) return;
    // Must come before the flag is cleared, because OnPointerExit plays the release only while
    // _wasPressed is set.
    OnPointerExit(finger);
    _wasPressed = false;
}

} // namespace Vantor
