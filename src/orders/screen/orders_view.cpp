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
    const SelectionOrdersPanelWidget& offers = *_manualChapter->Selection();
    const auto acceptButton = [&](const Ref<ChoiceOrderVariantWidget>& card) {
        return card && offers.IsActive() ? Ref<Transform>(card->BtChoose()->ShownButton()) : Ref<Transform>();
    };
    switch (anchor) {
    case TutorialObject::SecondOrderButton:
    case TutorialObject::ApplyOrderButton: return acceptButton(offers.GetMiddleWidget());
    case TutorialObject::BigOrderButton: return acceptButton(offers.Cards().back());
    case TutorialObject::TakeOrderRewardButton: return takeButton(_manualChapter->Progress());
    case TutorialObject::TakeSpecialOrderRewardButton: return takeButton(_specialChapter->Progress());
    default: return {};
    }
}

std::optional<TutorialObject> OrdersView::WaitingButton() const {
    using enum TutorialObject;
    for (const TutorialObject anchor : {TakeSpecialOrderRewardButton, TakeOrderRewardButton, BigOrderButton}) {
        const Ref<Transform> button = GetButtonTransform(anchor);
        if (button && button->Object().IsActive()) return anchor;
    }
    return std::nullopt;
}

} // namespace Client
