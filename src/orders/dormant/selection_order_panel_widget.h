#pragma once

#include "orders/panels/customer_widget.h"
#include "orders/panels/production_resources_widget.h"
#include "ui/buttons/ui_button.h"

namespace Client {

// The choice of a customer in little room: all portraits, the offer of the selected one, and a single button.
// Its layout is "Order choice - Compact".
class SelectionOrderPanelWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void Show(const SelectionOrderPanelViewModel& model, std::function<void(int index)> customerClick);
    void Hide();

private:
    void OnCreate() override;
    void Check() const; // every portrait is a button
    void Select(int index);

    std::vector<Engine::Ref<CustomerWidget>> _customerWidgets;
    Engine::Ref<ProductionResourcesWidget> _resourcesWidget;
    Engine::Ref<Engine::Label> _txtTotalCost;
    Engine::Ref<UIButton> _btChoose;

    std::vector<ChooseOrderViewModel> _variants;
    int _currentIndex = 0;
    Subscription _clicked;
    std::vector<Subscription> _portraitsClicked;
};

} // namespace Client
