/*
 * Gathers the windows of open popups from the direct children of the main layer, in the order of
 * those children.
 */
#include "ui/layout/ui_root_view.h"

#include "ui/views/ui_popup_view.h"

using namespace Engine;

namespace Vantor {

std::vector<Ref<RectTransform>> UIRootView::Windows() const {
    std::vector<Ref<RectTransform>> windows;
    for (const Ref<Transform>& view : _mainLayer->Children()) {
        // A hidden view yields an empty reference and is skipped like a view without a popup. A
        // popup without a window is left out too.
        const auto popup = view->Object().IsActive() ? view->Object().Find<UIPopupView>() : Ref<UIPopupView>();
        if (popup && popup->Window()) windows.push_back(popup->Window());
    }
    return windows;
}

} // namespace Vantor
