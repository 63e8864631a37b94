/*
 * Picks the button preset for a type and returns a pointer into this UIAnimations, valid as long
 * as that object lives.
 */
#include "ui/animation/ui_animation_presets.h"

#include "base/error.h"
#include "core/types/enums.h"

using namespace Engine;

namespace Vantor {

const IUIAnimationPreset* UIAnimations::Get(UIAnimationType presetType) const {
    switch (presetType) {
    case UIAnimationType::None: return nullptr;
    case UIAnimationType::ScaleUpButton: return &ScaleUpButton;
    case UIAnimationType::ScaleDownButton: return &ScaleDownButton;
    case UIAnimationType::DisabledButton: return &DisabledButton;
    // The view types, from ScalePunchShowUpView to FadeOutView, end up here, as do values outside
    // the enum.
    default: throw OutOfRangeError("presetType: there is no preset " + Enums::Name(presetType));
    }
}

} // namespace Vantor
