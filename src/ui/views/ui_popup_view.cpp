/*
 * Passes titles on to the title widget if there is one, and fills the backdrop before the popup is
 * shown.
 */
#include "ui/views/ui_popup_view.h"

#include "base/tasks/waits.h"
#include "ui/layout/ui_screen_texture.h"

namespace Vantor {

void UIPopupView::SetTitleTerm(std::string term) {
    if (const auto title = Title()) title->SetTitleTerm(std::move(term));
}

void UIPopupView::SetTitleText(std::string_view text) {
    if (const auto title = Title()) title->SetTitleText(text);
}

Engine::Ref<UIScreenTexture> UIPopupView::ScreenTexture() const {
    const auto all = Object().FindBelow<UIScreenTexture>();
    return all.empty() ? Engine::Ref<UIScreenTexture>() : all.front();
}

Task<> UIPopupView::BeforeShowAsync(UIShowFlags) {
    const Engine::Ref<UIScreenTexture> backdrop = ScreenTexture();
    if (!backdrop) co_return;
    // UIView::ShowAsync awaits this before it switches the object on, so a popup that was hidden
    // is not in its own picture.
    backdrop->CaptureScreen();
    co_await Frames(2, Lifetime()); // taking the picture makes a long frame, which the animation would skip
}

} // namespace Vantor
