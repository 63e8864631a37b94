/*
 * Lets the player look through the offers by portrait and reports the index of the chosen one.
 * OnCreate wires the portraits once, while Show takes new offers and wires the button. Select
 * keeps _currentIndex, which the button reads only when clicked, so it passes on the latest
 * selection.
 */
#include "orders/dormant/selection_order_panel_widget.h"

#include "framework/helpers/game_object_extensions.h"

namespace Client {

void SelectionOrderPanelWidget::OnCreate() {
    for (int i = 0; i < std::ssize(_customerWidgets); ++i) {
        const auto portrait = _customerWidgets[i]->Object().Find<Engine::Button>();
        _portraitsClicked.push_back(portrait->OnClick.Subscribe([this, i] { Select(i); }));
    }
}

void SelectionOrderPanelWidget::Check() const {
    for (const auto& customer : _customerWidgets) GetExistingComponent<Engine::Button>(customer->Object());
}

void SelectionOrderPanelWidget::Show(
    const SelectionOrderPanelViewModel& model, std::function<void(int index)> customerClick) {
    Object().SetActive(true);
    _variants = model.ViewModels;
    _clicked = _btChoose->Click.Subscribe([this, click = std::move(customerClick)] { click(_currentIndex); });
    for (std::size_t i = 0; i < _customerWidgets.size(); ++i) {
        // With three portraits and two offers the third is hidden, so it cannot be clicked for an
        // offer that does not exist.
        _customerWidgets[i]->Object().SetActive(i < _variants.size());
        if (i < _variants.size()) _customerWidgets[i]->SetImages(_variants[i].IconSprite, _variants[i].BgSprite);
    }
    Select(0);
}

void SelectionOrderPanelWidget::Hide() {
    Object().SetActive(false);
    _clicked.End();
}

void SelectionOrderPanelWidget::Select(int index) {
    // at() throws before anything changes. Show ends with Select(0), so it needs at least one
    // offer.
    const ChooseOrderViewModel& offer = _variants.at(index);
    _currentIndex = index;
    _resourcesWidget->SetInfo(offer.Resources);
    _txtTotalCost->SetText(offer.TotalCost);
    for (int i = 0; i < std::ssize(_customerWidgets); ++i) _customerWidgets[i]->SetActive(i == index);
}

} // namespace Client
