/*
 * Registers the animation kinds, the button presets, the two settings types that hold them and the
 * UIPlayOnEnable behaviour with the type registry. DescribeAnimations is the way in and calls the
 * other functions. Each kind registers just the members it adds and names its direct base for the
 * rest. The strings are the keys used in the settings files, so they must stay as they are when a
 * C++ member is renamed.
 */
#include "engine/scene/behaviour_type.h"
#include "ui/animation/animation_kinds.h"
#include "ui/animation/ui_animator_settings.h"
#include "ui/animation/ui_globals.h"
#include "ui/animation/ui_play_on_enable.h"
#include "ui/floor.h"

using namespace Engine;

namespace Vantor {

static void DescribeAnimationKinds(TypeRegistry& types) {
    using namespace Animations;
    // IAnimation, Timed and Punch leave CreateAnimation pure, so no object of these types can be
    // made; they are described as bases for the kinds that can.
    types.Describe<IAnimation>("Vantor.UI.Animations.IAnimation");
    types.Describe<Timed>("Vantor.UI.Animations.Timed")
        .Base<IAnimation>()
        .Member("Duration", &Timed::Duration)
        .Member("StartDelay", &Timed::StartDelay)
        .Member("Ease", &Timed::Ease)
        .Member("NumberOfLoops", &Timed::NumberOfLoops)
        .Member("LoopType", &Timed::LoopType);
    types.Describe<Fade>("Vantor.UI.Animations.Fade").Base<Timed>().Member("From", &Fade::From).Member("To", &Fade::To);
    // From is a std::optional here and may stay unset, while the From of Fade is a plain float
    // that is 0 by default.
    types.Describe<Scale>("Vantor.UI.Animations.Scale")
        .Base<Timed>()
        .Member("From", &Scale::From)
        .Member("By", &Scale::By);
    types.Describe<Slide>("Vantor.UI.Animations.Slide").Base<Timed>().Member("To", &Slide::To);
    types.Describe<Punch>("Vantor.UI.Animations.Punch")
        .Base<Timed>()
        .Member("Vibrato", &Punch::Vibrato)
        .Member("Elasticity", &Punch::Elasticity);
    types.Describe<Move>("Vantor.UI.Animations.Move").Base<Punch>().Member("By", &Move::By);
    types.Describe<PunchScale>("Vantor.UI.Animations.PunchScale").Base<Punch>().Member("To", &PunchScale::To);
    types.Describe<Rotate>("Vantor.UI.Animations.Rotate").Base<Punch>().Member("By", &Rotate::By);
}

static void DescribeAnimationPresets(TypeRegistry& types) {
    // The presets' strings start with an underscore and a small letter, unlike their C++ members
    // and unlike the strings of the kinds above.
    types.Describe<UIAnimationScalePreset>("Vantor.UI.Config.Animation.UIAnimationScalePreset")
        .Member("_maxScale", &UIAnimationScalePreset::MaxScale)
        .Member("_scaleDurationSec", &UIAnimationScalePreset::ScaleDurationSec)
        .Member("_pointerDownEase", &UIAnimationScalePreset::PointerDownEase)
        .Member("_pointerUpEase", &UIAnimationScalePreset::PointerUpEase);
    types.Describe<UIAnimationShakePreset>("Vantor.UI.Config.Animation.UIAnimationShakePreset")
        .Member("_shakeDurationSec", &UIAnimationShakePreset::ShakeDurationSec)
        .Member("_shakeStrength", &UIAnimationShakePreset::ShakeStrength)
        .Member("_shakeVibrato", &UIAnimationShakePreset::ShakeVibrato)
        .Member("_shakeEase", &UIAnimationShakePreset::ShakeEase);
    // The fade preset is not described, since UIAnimations has no field of that type.
    types.Describe<UIAnimations>("Vantor.UI.Config.Animation.UIAnimations")
        .Member("_scaleUpButton", &UIAnimations::ScaleUpButton)
        .Member("_scaleDownButton", &UIAnimations::ScaleDownButton)
        .Member("_disabledButton", &UIAnimations::DisabledButton);
}

void UIPlayOnEnable::Describe(TypeRegistry& types) {
    // Of the behaviour's state just the name is registered: _found and _current are filled in
    // OnCreate and OnEnable. The check throws for a name that the settings do not have.
    BehaviourType<UIPlayOnEnable>(types, "Vantor.UI.Animations.UIPlayOnEnable")
        .Field("_animation", &UIPlayOnEnable::_animation)
        .Check(&UIPlayOnEnable::Check);
}

void DescribeAnimations(TypeRegistry& types) {
    DescribeAnimationKinds(types);
    DescribeAnimationPresets(types);
    UIPlayOnEnable::Describe(types);
    // The string `_animations` serves twice: here for the table from names to animations, below
    // for the button presets of UIGlobals.
    types.Describe<UIAnimatorSettings>("Vantor.UI.Animations.UIAnimatorSettings")
        .Member("_animations", &UIAnimatorSettings::Table);
    types.Describe<UIGlobals>("Vantor.UI.Config.UIGlobals").Member("_animations", &UIGlobals::Animations);
}

} // namespace Vantor
