/*
 * Switches the panels of a chapter and finds the buttons that the tutorial points at. Both rest on
 * which panel is active: ShowOnly leaves one at most, and GetButtonTransform gives a button only
 * while its panel is the active one.
 */
#include "orders/screen/orders_view.h"

#include "engine/input/first_sight.h"

using namespace Engine;

namespace Client {

void OrderChapterWidget::ShowOnly(const Behaviour* panel) {
    // Read before the panels are switched, for afterwards the chosen panel is active in any case.
    // Showing the same panel twice therefore begins no second first sight.
    const bool takesAPlace = IsActive() && panel && !panel->IsActive(); // and does not come with the window
    const auto show = [&](const auto& each) {
        // A chapter may lack a panel, hence the check. With null as the panel no address matches,
        // and all are hidden.
        if (each) each->Object().SetActive(&*each == panel);
    };
    show(_waitPanel);
    show(_waitResourcesPanel);
    show(_progressPanel);
    show(_selectionPanel);
    show(_specialPanel);
    if (takesAPlace) FirstSight::Begin(panel->Object());
}

std::vector<Ref<ChoiceOrderVariantWidget>> OrderChapterWidget::Cards() const {
    return _selectionPanel ? _selectionPanel->Cards() : std::vector{_specialPanel};
}

Ref<Transform> OrdersView::GetButtonTransform(TutorialObject anchor) const {
    const auto takeButton = [](const OrderProgressPanelWidget& panel) {
        return panel.IsActive() ? Ref<Transform>(panel.TakeReward().Tm()) : Ref<Transform>();
    };
    const auto acceptButton = [](const SelectionOrdersPanelWidget& panel) {
        const Ref<ChoiceOrderVariantWidget> card = panel.GetMiddleWidget();
        return card && panel.IsActive() ? Ref<Transform>(card->BtChoose()->ShownButton()) : Ref<Transform>();
    };
    // Two anchors share the button of the middle card. The manual chapter must have its selection
    // panel, which is dereferenced before anything is checked.
    switch (anchor) {
    case TutorialObject::SecondOrderButton:
    case TutorialObject::ApplyOrderButton: return acceptButton(*_manualChapter->Selection());
    case TutorialObject::TakeOrderRewardButton: return takeButton(_manualChapter->Progress());
    case TutorialObject::TakeSpecialOrderRewardButton: return takeButton(_specialChapter->Progress());
    default: return {};
    }
}

} // namespace Client
