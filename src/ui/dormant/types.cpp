/*
 * Registers the dormant controls, giving each a name and the fields that can be set from outside.
 * DescribeDormantUI is the entry and sends one registry through every Describe defined here.
 * Optional() refers to the field just before it, so its place in a chain matters: a field put
 * between the two would take over the mark. Names and keys are strings, independent of the C++
 * identifiers.
 */
#include "engine/scene/behaviour_type.h"
#include "ui/dormant/buttons.h"
#include "ui/dormant/floor.h"
#include "ui/dormant/pointer_over_ui.h"
#include "ui/dormant/ui_curved_label.h"
#include "ui/dormant/ui_dock_in_safe_area.h"
#include "ui/dormant/ui_mesh_slicer.h"
#include "ui/dormant/ui_placement.h"
#include "ui/dormant/ui_scalers.h"
#include "ui/dormant/ui_vector_graphics.h"
#include "ui/dormant/ui_vertical_progress_bar.h"

using namespace Engine;

namespace Vantor {

// _onDisabled may be left out: SetInteractable checks for it and then merely hides the button.
void HolderButton::Describe(TypeRegistry& types) {
    BehaviourType<HolderButton>(types, "Vantor.UI.Controls.HolderButton")
        .Field("_onDisabled", &HolderButton::_onDisabled)
        .Optional();
}

// Without _uiButton, OnCreate takes the button on the same object. The list of objects has no such
// fallback.
void UIInteractableListener::Describe(TypeRegistry& types) {
    BehaviourType<UIInteractableListener>(types, "Vantor.UI.Buttons.UIInteractableListener")
        .Field("_uiButton", &UIInteractableListener::_uiButton)
        .Optional()
        .Field("_objectsToActivate", &UIInteractableListener::_objectsToActivate);
}

// Neither field is optional, and OnCreate subscribes to _holderButton without checking it.
void UIButtonHolderPlayParticles::Describe(TypeRegistry& types) {
    BehaviourType<UIButtonHolderPlayParticles>(types, "Vantor.UI.Buttons.UIButtonHolderPlayParticles")
        .Field("_holderButton", &UIButtonHolderPlayParticles::_holderButton)
        .Field("_particleSystem", &UIButtonHolderPlayParticles::_particleSystem);
}

// None of the five fields is marked optional, unlike in UIProgressBar, where the track and the
// text may be missing.
void UIVerticalProgressBar::Describe(TypeRegistry& types) {
    BehaviourType<UIVerticalProgressBar>(types, "Vantor.UI.Controls.UIVerticalProgressBar")
        .Field("_imgTm", &UIVerticalProgressBar::_imgTm)
        .Field("_pbRoot", &UIVerticalProgressBar::_pbRoot)
        .Field("_txtValue", &UIVerticalProgressBar::_txtValue)
        .Field("_minHeight", &UIVerticalProgressBar::_minHeight)
        .Field("_maxHeight", &UIVerticalProgressBar::_maxHeight);
}

// The position is in the graphic's local space and the angle in degrees. SetSliceLocal can change
// these two later, but it leaves _invert alone.
void UIMeshSlicer::Describe(TypeRegistry& types) {
    BehaviourType<UIMeshSlicer>(types, "Vantor.UI.Controls.UIMeshSlicer")
        .Field("_sliceLocalPosition", &UIMeshSlicer::_sliceLocalPosition)
        .Field("_sliceLocalAngle", &UIMeshSlicer::_sliceLocalAngle)
        .Field("_invert", &UIMeshSlicer::_invert);
}

// Without a spline, ModifyMesh returns early and the letters stay on their straight line.
void UICurvedLabel::Describe(TypeRegistry& types) {
    BehaviourType<UICurvedLabel>(types, "Vantor.UI.Controls.UICurvedLabel")
        .Field("_spline", &UICurvedLabel::_spline)
        .Optional();
}

// Passes Graphic as a second type argument, which no other type here does.
void UIVectorGraphics::Describe(TypeRegistry& types) {
    BehaviourType<UIVectorGraphics, Graphic>(types, "Vantor.UI.Controls.UIVectorGraphics")
        .Field("_texture", &UIVectorGraphics::_texture);
}

// Both may be missing. The bounds then are the object's own rectangle, and the root is searched
// for above the object; if none is found there, the window stays where it is.
void UIDockInSafeArea::Describe(TypeRegistry& types) {
    BehaviourType<UIDockInSafeArea>(types, "Vantor.UI.Controls.UIDockInSafeArea")
        .Field("_boundsTm", &UIDockInSafeArea::_boundsTm)
        .Optional()
        .Field("_root", &UIDockInSafeArea::_root)
        .Optional();
}

// Only the transform is optional; the two reference sizes are not.
void UIContentScaler::Describe(TypeRegistry& types) {
    BehaviourType<UIContentScaler>(types, "Vantor.UI.Controls.UIContentScaler")
        .Field("_scalingTransform", &UIContentScaler::_scalingTransform)
        .Optional()
        .Field("_referenceSizeWidth", &UIContentScaler::_referenceSizeWidth)
        .Field("_referenceSizeHeight", &UIContentScaler::_referenceSizeHeight);
}

// The mark covers _canvasScaler alone, not the three match values before it.
void UIAspectRatioScaler::Describe(TypeRegistry& types) {
    BehaviourType<UIAspectRatioScaler>(types, "Vantor.UI.Controls.UIAspectRatioScaler")
        .Field("_matchWidthOrHeight43", &UIAspectRatioScaler::_matchWidthOrHeight43)
        .Field("_matchWidthOrHeight1610", &UIAspectRatioScaler::_matchWidthOrHeight1610)
        .Field("_matchWidthOrHeight169", &UIAspectRatioScaler::_matchWidthOrHeight169)
        .Field("_canvasScaler", &UIAspectRatioScaler::_canvasScaler)
        .Optional();
}

// Each scale goes with a texture size of the same axis, and none of the four is optional.
void UIRawImageScaler::Describe(TypeRegistry& types) {
    BehaviourType<UIRawImageScaler>(types, "Vantor.UI.Controls.UIRawImageScaler")
        .Field("_scaleWidth", &UIRawImageScaler::_scaleWidth)
        .Field("_textureWidth", &UIRawImageScaler::_textureWidth)
        .Field("_scaleHeight", &UIRawImageScaler::_scaleHeight)
        .Field("_textureHeight", &UIRawImageScaler::_textureHeight);
}

// _masterObject may be missing, while _offset is not marked so.
void UISyncPosition::Describe(TypeRegistry& types) {
    BehaviourType<UISyncPosition>(types, "Vantor.UI.Controls.UISyncPosition")
        .Field("_masterObject", &UISyncPosition::_masterObject)
        .Optional()
        .Field("_offset", &UISyncPosition::_offset);
}

// Has no fields to set, so its name is all there is to register.
void UIBringToFront::Describe(TypeRegistry& types) {
    BehaviourType<UIBringToFront>(types, "Vantor.UI.Controls.UIBringToFront");
}

// Carries no data: IsPointerOverUIGameObject only looks whether an object has one.
void UIClickFilter::Describe(TypeRegistry& types) {
    BehaviourType<UIClickFilter>(types, "Vantor.UI.Controls.UIClickFilter");
}

// A new dormant control needs its line here as well as its own Describe, or this call leaves it
// unregistered.
void DescribeDormantUI(TypeRegistry& types) {
    HolderButton::Describe(types);
    UIInteractableListener::Describe(types);
    UIButtonHolderPlayParticles::Describe(types);
    UIVerticalProgressBar::Describe(types);
    UIMeshSlicer::Describe(types);
    UICurvedLabel::Describe(types);
    UIVectorGraphics::Describe(types);
    UIDockInSafeArea::Describe(types);
    UIContentScaler::Describe(types);
    UIAspectRatioScaler::Describe(types);
    UIRawImageScaler::Describe(types);
    UISyncPosition::Describe(types);
    UIBringToFront::Describe(types);
    UIClickFilter::Describe(types);
}

} // namespace Vantor
