/*
 * Ties the string names of button behaviours and their fields to the C++ types and members behind
 * them. Each Describe builds one such description, and DescribeButtons runs them in turn on the
 * same registry. Optional follows the field it belongs to, and a Check member is handed over where
 * a behaviour has a term or animation names to test. The strings stand apart from the C++ names,
 * so renaming a member does not rename its field.
 */
#include "engine/scene/behaviour_type.h"
#include "ui/buttons/holder_button.h"
#include "ui/buttons/ui_button.h"
#include "ui/buttons/ui_button_animation.h"
#include "ui/buttons/ui_button_audio.h"
#include "ui/buttons/ui_button_holder_animation.h"
#include "ui/buttons/ui_button_paint.h"
#include "ui/buttons/ui_button_refusal.h"
#include "ui/floor.h"

using namespace Engine;

namespace Vantor {

// The optional references are tested for null before use, except _content, which the button only
// hands on. OnCreate looks for _lbTitleLoc, _matReplace and _uiButtonAnimation itself when they
// are unset. _term may stay empty: OnCreate then takes the term of the localizer, if there is one.
void UIButton::Describe(TypeRegistry& types) {
    BehaviourType<UIButton>(types, "Vantor.UI.Buttons.UIButton")
        .Field("_lbTitle", &UIButton::_lbTitle)
        .Optional()
        .Field("_lbTitleLoc", &UIButton::_lbTitleLoc)
        .Optional()
        .Field("_term", &UIButton::_term)
        .Field("_badge", &UIButton::_badge)
        .Optional()
        .Field("_content", &UIButton::_content)
        .Optional()
        .Field("_matReplace", &UIButton::_matReplace)
        .Optional()
        .Field("_uiButtonAnimation", &UIButton::_uiButtonAnimation)
        .Optional()
        .Field("_activeWithButtonInteractable", &UIButton::_activeWithButtonInteractable)
        .Field("_timeOut", &UIButton::_timeOut)
        .Check(&UIButton::Check);
}

// _content may be left out because OnCreate falls back to the UIButton's content, and after that
// to the object's own rectangle.
void UIButtonAnimation::Describe(TypeRegistry& types) {
    BehaviourType<UIButtonAnimation>(types, "Vantor.UI.Buttons.UIButtonAnimation")
        .Field("_press", &UIButtonAnimation::_press)
        .Field("_release", &UIButtonAnimation::_release)
        .Field("_content", &UIButtonAnimation::_content)
        .Optional()
        .Check(&UIButtonAnimation::Check);
}

void UIButtonSound::Describe(TypeRegistry& types) {
    BehaviourType<UIButtonSound>(types, "Vantor.UI.Buttons.UIButtonSound").Field("_sound", &UIButtonSound::_sound);
}

void UIButtonAudio::Describe(TypeRegistry& types) {
    BehaviourType<UIButtonAudio, UIButtonSound>(types, "Vantor.UI.Buttons.UIButtonAudio");
}

// _sound is described with the base, UIButtonSound, so just the parts of the shake are listed
// here.
void UIButtonRefusal::Describe(TypeRegistry& types) {
    BehaviourType<UIButtonRefusal, UIButtonSound>(types, "Vantor.UI.Buttons.UIButtonRefusal")
        .Field("_content", &UIButtonRefusal::_content)
        .Field("_shake", &UIButtonRefusal::_shake)
        .Check(&UIButtonRefusal::Check);
}

// _otherFace and _otherLip are starting values: SetLeadsOn swaps them with the colours of the
// images, so later they hold whichever pair is not showing.
void UIButtonPaint::Describe(TypeRegistry& types) {
    BehaviourType<UIButtonPaint>(types, "Vantor.UI.Buttons.UIButtonPaint")
        .Field("_face", &UIButtonPaint::_face)
        .Field("_lip", &UIButtonPaint::_lip)
        .Field("_otherFace", &UIButtonPaint::_otherFace)
        .Field("_otherLip", &UIButtonPaint::_otherLip)
        .Field("_otherText", &UIButtonPaint::_otherText);
}

// The registered name has Controls in it where its neighbours have Buttons, so it cannot be
// derived from theirs.
void HolderButtonSingle::Describe(TypeRegistry& types) {
    BehaviourType<HolderButtonSingle>(types, "Vantor.UI.Controls.HolderButtonSingle")
        .Field("_matReplace", &HolderButtonSingle::_matReplace)
        .Optional()
        .Field("_pulseCooldown", &HolderButtonSingle::_pulseCooldown)
        .Field("_activeWithButtonInteractable", &HolderButtonSingle::_activeWithButtonInteractable);
}

// Neither reference is optional: OnCreate subscribes through _holderButton, and Pulse animates
// _content.
void UIButtonHolderAnimation::Describe(TypeRegistry& types) {
    BehaviourType<UIButtonHolderAnimation>(types, "Vantor.UI.Buttons.UIButtonHolderAnimation")
        .Field("_holderButton", &UIButtonHolderAnimation::_holderButton)
        .Field("_content", &UIButtonHolderAnimation::_content)
        .Field("_pulse", &UIButtonHolderAnimation::_pulse)
        .Check(&UIButtonHolderAnimation::Check);
}

void UIButtonHolderAudio::Describe(TypeRegistry& types) {
    BehaviourType<UIButtonHolderAudio, UIButtonSound>(types, "Vantor.UI.Buttons.UIButtonHolderAudio")
        .Field("_holderButton", &UIButtonHolderAudio::_holderButton);
}

// UIButtonSound goes ahead of the three behaviours that name it as their base.
void DescribeButtons(TypeRegistry& types) {
    UIButton::Describe(types);
    UIButtonAnimation::Describe(types);
    UIButtonSound::Describe(types);
    UIButtonAudio::Describe(types);
    UIButtonRefusal::Describe(types);
    UIButtonPaint::Describe(types);
    HolderButtonSingle::Describe(types);
    UIButtonHolderAnimation::Describe(types);
    UIButtonHolderAudio::Describe(types);
}

} // namespace Vantor
