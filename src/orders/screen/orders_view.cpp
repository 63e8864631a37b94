#include "orders/screen/orders_view.h"

using namespace Engine;

namespace Client {

void OrderChapterWidget::ShowOnly(const Behaviour* panel) {
    const auto show = [&](const auto& each) {
        if (each) each->Object().SetActive(&*each == panel);
    };
    show(_waitPanel);
    show(_waitResourcesPanel);
    show(_progressPanel);
    show(_selectionPanel);
    show(_specialPanel);
}

std::vector<Ref<ChoiceOrderVariantWidget>> OrderChapterWidget::Cards() const {
    return _selectionPanel ? _selectionPanel->Cards() : std::vector{_specialPanel};
}

Ref<Transform> OrdersView::GetButtonTransform(TutorialObject anchor) const {
    const auto takeButton = [](const OrderProgressPanelWidget& panel) {
        return panel.IsActive() ? Ref<Transform>(panel.TakeReward().Tm()) : Ref<Transform>();
    };
    switch (anchor) {
    case TutorialObject::SecondOrderButton:
    case TutorialObject::ApplyOrderButton: {
        const SelectionOrdersPanelWidget& panel = *_manualChapter->Selection();
        const auto card = panel.IsActive() ? panel.GetMiddleWidget() : Ref<ChoiceOrderVariantWidget>();
        return card ? Ref<Transform>(card->BtChoose()->ShownButton()) : Ref<Transform>();
    }
    case TutorialObject::TakeOrderRewardButton: return takeButton(_manualChapter->Progress());
    case TutorialObject::TakeSpecialOrderRewardButton: return takeButton(_specialChapter->Progress());
    default: return {};
    }
}

std::optional<TutorialObject> OrdersView::WaitingButton() const {
    using enum TutorialObject;
    for (const TutorialObject anchor : {TakeSpecialOrderRewardButton, TakeOrderRewardButton, ApplyOrderButton}) {
        const Ref<Transform> button = GetButtonTransform(anchor);
        if (button && button->Object().IsActive()) return anchor;
    }
    return std::nullopt;
}

} // namespace Client
