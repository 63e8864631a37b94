#include "quests/screens/quest_popup_view.h"

#include "engine/motion/tween.h"
#include "framework/helpers/ui_extensions.h"
#include "ui/layout/ui_root_view.h"

#include <algorithm>

using namespace Engine;

namespace Client {

void QuestPopupWidget::OnCreate() {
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

    RectTransform& rect = RectTransform::Of(Object());
    rect.SetAnchoredPosition({0, _usualHeight});
    const float y = MeetsWindow() ? HeightAtFoot() : _usualHeight;
    rect.SetAnchoredPosition({0, y});
    Sequence()
        .Append(Tweens::MoveAnchored(rect, {-rect.Size().x, y}, InSeconds).Ease(Ease::OutCubic))
        .Wait(StaySeconds)
        .Append(Tweens::MoveAnchored(rect, {0, y}, OutSeconds).Ease(Ease::OutSine))
        .Start()
        .OnEnd([banner = Ref(Object())] {
            if (banner) banner->SetActive(false);
        });
}

bool QuestPopupWidget::MeetsWindow() const {
    const UIExtensions::Rect own = UIExtensions::GetWorldRect(RectTransform::Of(Object()));
    return std::ranges::any_of(Object().FindAbove<UIRootView>()->Windows(), [&](const Ref<RectTransform>& window) {
        const UIExtensions::Rect area = UIExtensions::GetWorldRect(*window);
        return area.Min.y < own.Max.y && own.Min.y < area.Max.y;
    });
}

// The first banner stands on the edge of the screen, the others on top of it.
float QuestPopupWidget::HeightAtFoot() const {
    const float floor = -RectTransform::Of(Tm().Parent()->Object()).Size().y;
    return floor + RectTransform::Of(Object()).Size().y * static_cast<float>(Tm().SiblingIndex() + 1);
}

QuestPopupWidget* QuestPopupView::FreeWidget() const {
    for (const Ref<QuestPopupWidget>& widget : _widgets)
        if (widget->IsFree()) return widget.Get();
    return nullptr;
}

} // namespace Client
