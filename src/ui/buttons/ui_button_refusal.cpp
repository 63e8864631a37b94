/*
 * Answers a press on a button that is off with a sound and a shake; a shake still running is left
 * to end, though the sound plays again.
 */
#include "ui/buttons/ui_button_refusal.h"

#include "engine/canvas/input/button.h"

using namespace Engine;

namespace Vantor {

void UIButtonRefusal::OnPointerDown(const Finger&) {
    if (!IsGrey()) return;
    PlaySound();
    const auto animation = UIAnimatorSettings::Find(_shake);
    if (animation && !_current.IsPlaying()) _current = animation->CreateAnimation(*_content);
}

bool UIButtonRefusal::IsGrey() const {
    // A Button decides alone; a RepeatingButton is asked only without one.
    if (const Ref<Button> button = Object().Find<Button>()) return !button->Interactable;
    const Ref<RepeatingButton> held = Object().Find<RepeatingButton>();
    return held && !held->Interactable();
}

} // namespace Vantor
