/*
 * Registers the layout behaviours under the names that layout files use. DescribeLayoutControls
 * runs the Describe method of each class, and a new behaviour has to be added there as well as
 * described.
 */
#include "engine/scene/behaviour_type.h"
#include "ui/floor.h"
#include "ui/layout/ui_root_view.h"
#include "ui/layout/ui_rotate_it.h"
#include "ui/layout/ui_screen_texture.h"

using namespace Engine;

namespace Vantor {

void UIRootView::Describe(TypeRegistry& types) {
    // The getters of the layers and SafeAreaRect dereference these references without a check, so
    // a layout has to set all four.
    BehaviourType<UIRootView>(types, "Vantor.UI.Controls.UIRootView")
        .Field("_mainLayer", &UIRootView::_mainLayer)
        .Field("_overlayLayer", &UIRootView::_overlayLayer)
        .Field("_systemLayer", &UIRootView::_systemLayer)
        .Field("_windowsSafeArea", &UIRootView::_windowsSafeArea);
}

void UIScreenTexture::Describe(TypeRegistry& types) {
    BehaviourType<UIScreenTexture>(types, "Vantor.UI.Controls.UIScreenTexture");
}

void UINotInStills::Describe(TypeRegistry& types) {
    BehaviourType<UINotInStills>(types, "Vantor.UI.Controls.UINotInStills");
}

void UIRotateIt::Describe(TypeRegistry& types) {
    // At the default of 180 degrees a full turn takes 2 seconds; a negative value turns with the
    // clock.
    BehaviourType<UIRotateIt>(types, "Vantor.UI.Controls.UIRotateIt").Field("_degPerSec", &UIRotateIt::_degPerSec);
}

void DescribeLayoutControls(TypeRegistry& types) {
    UIRootView::Describe(types);
    UIScreenTexture::Describe(types);
    UINotInStills::Describe(types);
    UIRotateIt::Describe(types);
}

} // namespace Vantor
