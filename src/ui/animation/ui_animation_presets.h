#pragma once

#include "base/namespace.h"
#include "engine/motion/ease.h"

namespace Vantor {

// Numbers for code that makes tweens of its own, so that these move alike everywhere.
struct IUIAnimationPreset {
    virtual ~IUIAnimationPreset() = default;
};

struct UIAnimationScalePreset : IUIAnimationPreset {
    float MaxScale = 1.2f;
    float ScaleDurationSec = 0.1f;
    Engine::Ease PointerDownEase = Engine::Ease::OutCubic, PointerUpEase = Engine::Ease::InCubic;
};

struct UIAnimationShakePreset : IUIAnimationPreset {
    float ShakeDurationSec = 0.2f;
    float ShakeStrength = 10;
    int ShakeVibrato = 50;
    Engine::Ease ShakeEase = Engine::Ease::InOutCubic;
};
using UIAnimationScalePunchShowUpPreset = UIAnimationShakePreset;
using UIAnimationScalePunchShowDownPreset = UIAnimationShakePreset;

struct UIAnimationFadeInPreset : IUIAnimationPreset {
    float FadeDurationSec = 0.2f;
    Engine::Ease FadeEase = Engine::Ease::OutQuad;
};
using UIAnimationFadeOutPreset = UIAnimationFadeInPreset;

enum class UIAnimationType {
    None,
    ScaleUpButton,
    ScaleDownButton,
    DisabledButton,
    ScalePunchShowUpView,
    ScalePunchShowDownView,
    FadeInView,
    FadeOutView,
};

// The presets of buttons.
struct UIAnimations {
    UIAnimationScalePreset ScaleUpButton, ScaleDownButton;
    UIAnimationShakePreset DisabledButton;

    // Null for None. Those of views throw OutOfRangeError.
    const IUIAnimationPreset* Get(UIAnimationType presetType) const;
};

} // namespace Vantor
