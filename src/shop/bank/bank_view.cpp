/*
 * Gathers the sections and tabs found below the window once, then moves the list between those
 * sections. ScrollTo and RevealTop stop the list's own movement before they start a new one.
 */
#include "shop/bank/bank_view.h"

#include "engine/motion/tween.h"
#include "framework/helpers/ui_extensions.h"

using namespace Engine;

namespace Client {

void BankView::InitializeView() {
    _categories = Object().FindBelow<BankCategoryWidget>();
    _shopTypes = Object().FindBelow<BankShopTypeWidget>();
}

Ref<BankCategoryWidget> BankView::FindCategory(const BankCategory& category) const {
    for (const Ref<BankCategoryWidget>& section : _categories)
        if (section->Category() == category) return section;
    return {};
}

void BankView::ScrollTo(const std::optional<BankCategory>& category, float seconds) {
    Ref<BankCategoryWidget> target;
    // The first active section is taken, and a later active match replaces it. With A hidden and B
    // and C active, C gives C, while A or no category gives B.
    for (const Ref<BankCategoryWidget>& section : _categories)
        if (section->Object().IsActiveSelf() && (!target || section->Category() == category)) target = section;
    if (!target) return;
    _scrollView->StopMovement();
    UIExtensions::ScrollToView(_scrollView, target->ScrollAnchor(), true, seconds);
}

void BankView::ResetScroll() {
    // A running tween or leftover momentum could otherwise move the content away from the top
    // again.
    Tweens::KillTarget(*_scrollView);
    _scrollView->StopMovement();
    RectTransform& content = _scrollView->Content();
    content.SetAnchoredPosition({content.AnchoredPosition().x, 0});
}

bool BankView::RevealTop(RectTransform& card) {
    using UIExtensions::GetWorldRect;
    if (GetWorldRect(card).Max.y <= GetWorldRect(_scrollView->Viewport()).Max.y) return false;
    _scrollView->StopMovement();
    UIExtensions::ScrollToView(_scrollView, Ref(card), true);
    return true;
}

} // namespace Client
