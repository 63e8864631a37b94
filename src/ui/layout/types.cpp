#include "ui/layout/types.h"

#include "engine/scene/behaviour_type.h"
#include "ui/layout/ui_dock_in_safe_area.h"
#include "ui/layout/ui_placement.h"
#include "ui/layout/ui_root_view.h"
#include "ui/layout/ui_scalers.h"
#include "ui/layout/ui_screen_texture.h"

using namespace Engine;

namespace Vantor {

void UIRootView::Describe(TypeRegistry& types) {
    BehaviourType<UIRootView>(types, "Vantor.UI.Controls.UIRootView")
        .Field("_mainLayer", &UIRootView::_mainLayer)
        .Field("_overlayLayer", &UIRootView::_overlayLayer)
        .Field("_systemLayer", &UIRootView::_systemLayer)
        .Field("_windowsSafeArea", &UIRootView::_windowsSafeArea);
}

void UIDockInSafeArea::Describe(TypeRegistry& types) {
    BehaviourType<UIDockInSafeArea>(types, "Vantor.UI.Controls.UIDockInSafeArea")
        .Field("_boundsTm", &UIDockInSafeArea::_boundsTm)
        .Optional()
        .Field("_root", &UIDockInSafeArea::_root)
        .Optional();
}

void UIScreenTexture::Describe(TypeRegistry& types) {
    BehaviourType<UIScreenTexture>(types, "Vantor.UI.Controls.UIScreenTexture");
}

void UINotInStills::Describe(TypeRegistry& types) {
    BehaviourType<UINotInStills>(types, "Vantor.UI.Controls.UINotInStills");
}

void UIContentScaler::Describe(TypeRegistry& types) {
    BehaviourType<UIContentScaler>(types, "Vantor.UI.Controls.UIContentScaler")
        .Field("_scalingTransform", &UIContentScaler::_scalingTransform)
        .Optional()
        .Field("_referenceSizeWidth", &UIContentScaler::_referenceSizeWidth)
        .Field("_referenceSizeHeight", &UIContentScaler::_referenceSizeHeight);
}

void UIAspectRatioScaler::Describe(TypeRegistry& types) {
    BehaviourType<UIAspectRatioScaler>(types, "Vantor.UI.Controls.UIAspectRatioScaler")
        .Field("_matchWidthOrHeight43", &UIAspectRatioScaler::_matchWidthOrHeight43)
        .Field("_matchWidthOrHeight1610", &UIAspectRatioScaler::_matchWidthOrHeight1610)
        .Field("_matchWidthOrHeight169", &UIAspectRatioScaler::_matchWidthOrHeight169)
        .Field("_canvasScaler", &UIAspectRatioScaler::_canvasScaler)
        .Optional();
}

void UIRawImageScaler::Describe(TypeRegistry& types) {
    BehaviourType<UIRawImageScaler>(types, "Vantor.UI.Controls.UIRawImageScaler")
        .Field("_scaleWidth", &UIRawImageScaler::_scaleWidth)
        .Field("_textureWidth", &UIRawImageScaler::_textureWidth)
        .Field("_scaleHeight", &UIRawImageScaler::_scaleHeight)
        .Field("_textureHeight", &UIRawImageScaler::_textureHeight);
}

void UISyncPosition::Describe(TypeRegistry& types) {
    BehaviourType<UISyncPosition>(types, "Vantor.UI.Controls.UISyncPosition")
        .Field("_masterObject", &UISyncPosition::_masterObject)
        .Optional()
        .Field("_offset", &UISyncPosition::_offset);
}

void UIBringToFront::Describe(TypeRegistry& types) {
    BehaviourType<UIBringToFront>(types, "Vantor.UI.Controls.UIBringToFront");
}

void UIRotateIt::Describe(TypeRegistry& types) {
    BehaviourType<UIRotateIt>(types, "Vantor.UI.Controls.UIRotateIt").Field("_degPerSec", &UIRotateIt::_degPerSec);
}

void DescribeLayoutControls(TypeRegistry& types) {
    UIRootView::Describe(types);
    UIDockInSafeArea::Describe(types);
    UIScreenTexture::Describe(types);
    UINotInStills::Describe(types);
    UIContentScaler::Describe(types);
    UIAspectRatioScaler::Describe(types);
    UIRawImageScaler::Describe(types);
    UISyncPosition::Describe(types);
    UIBringToFront::Describe(types);
    UIRotateIt::Describe(types);
}

} // namespace Vantor
