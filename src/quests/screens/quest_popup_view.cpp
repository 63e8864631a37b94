#include "quests/screens/quest_popup_view.h"

#include "engine/motion/tween.h"

using namespace Engine;

namespace Client {

void QuestPopupWidget::SetInfo(const QuestPopupWidgetViewModel& model) {
    _questImage->SetSprite(model.QuestImage);
    _questName->SetText(model.QuestName);
}

void QuestPopupWidget::Pop() {
    Object().SetActive(true);
    _player->Play(_sound);

    RectTransform& rect = RectTransform::Of(Object());
    const float y = rect.AnchoredPosition().y;
    Sequence()
        .Append(Tweens::MoveAnchored(rect, {-rect.Size().x, y}, InSeconds).Ease(Ease::OutCubic))
        .Wait(StaySeconds)
        .Append(Tweens::MoveAnchored(rect, {0, y}, OutSeconds).Ease(Ease::OutSine))
        .Start()
        .OnEnd([banner = Ref(Object())] {
            if (banner) banner->SetActive(false);
        });
}

QuestPopupWidget* QuestPopupView::FreeWidget() const {
    for (const Ref<QuestPopupWidget>& widget : _widgets)
        if (widget->IsFree()) return widget.Get();
    return nullptr;
}

} // namespace Client
