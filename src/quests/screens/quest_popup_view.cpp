/*
 * Runs the banners for completed quests. A banner's active flag doubles as its state: Pop sets it,
 * the end of the slide clears it, and FreeWidget hands out the first banner without it. SetInfo
 * alone reserves nothing, so Pop has to follow before the next banner is asked for.
 */
#include "quests/screens/quest_popup_view.h"

#include "engine/motion/tween.h"
#include "framework/helpers/ui_extensions.h"
#include "ui/layout/ui_root_view.h"

#include <algorithm>

using namespace Engine;

namespace Client {

void QuestPopupWidget::OnCreate() {
    // Taken before anything moves the banner, as MoveTo compares with it.
    _usualHeight = RectTransform::Of(Object()).AnchoredPosition().y;
    Object().SetActive(false);
}

void QuestPopupWidget::SetInfo(const QuestPopupWidgetViewModel& model) {
    _questImage->SetSprite(model.QuestImage);
    _questName->SetText(model.QuestName);
}

void QuestPopupWidget::Pop() {
    Object().SetActive(true);
    _player->Play(_sound);

    // The last run may have ended at the foot, so each starts from the usual height.
    MoveTo(_usualHeight);
    MakeWay();
    const float width = RectTransform::Of(Object()).Size().x;
    // With the times set here a banner is out for 0.5 + 2 + 1 = 3.5 seconds.
    Sequence()
        .Append(Tweens::MoveAnchored(*_card, {-width, 0}, InSeconds).Ease(Ease::OutCubic))
        .Wait(StaySeconds)
        .Append(Tweens::MoveAnchored(*_card, {0, 0}, OutSeconds).Ease(Ease::OutSine))
        .Start()
        .OnEnd([banner = Ref(Object())] {
            if (banner) banner->SetActive(false);
        });
}

void QuestPopupWidget::MakeWay() {
    if (!_isAtFoot && MeetsWindow()) MoveTo(HeightAtFoot());
}

void QuestPopupWidget::MoveTo(float height) {
    RectTransform::Of(Object()).SetAnchoredPosition({0, height});
    _isAtFoot = height != _usualHeight;
}

bool QuestPopupWidget::MeetsWindow() const {
    const UIExtensions::Rect own = UIExtensions::GetWorldRect(RectTransform::Of(Object()));
    return std::ranges::any_of(Object().FindAbove<UIRootView>()->Windows(), [&](const Ref<RectTransform>& window) {
        const UIExtensions::Rect area = UIExtensions::GetWorldRect(*window);
        // Only heights count. Edges that merely touch do not meet.
        return area.Min.y < own.Max.y && own.Min.y < area.Max.y;
    });
}

// The first banner stands on the edge of the screen, the others on top of it.
float QuestPopupWidget::HeightAtFoot() const {
    // With a parent 1000 high and banners of 120, the first stands at -880, the second at -760.
    const float floor = -RectTransform::Of(Tm().Parent()->Object()).Size().y;
    return floor + RectTransform::Of(Object()).Size().y * static_cast<float>(Tm().SiblingIndex() + 1);
}

QuestPopupWidget* QuestPopupView::FreeWidget() const {
    for (const Ref<QuestPopupWidget>& widget : _widgets)
        if (widget->IsFree()) return widget.Get();
    return nullptr;
}

} // namespace Client
