#pragma once

#include "base/tasks/task.h"
#include "orders/panels/choice_order_variant_widget.h"

namespace Client {

// Three customers to choose from, one below the other.
class SelectionOrdersPanelWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // Brings all cards back and, if it is given an offer for each, fills them and deals them their places anew.
    void Show(const SelectionOrderPanelViewModel& model);

    // The others slide away.
    Task<> PanelAnimationAsync(int chosen, CancellationToken token);

    const std::vector<Engine::Ref<ChoiceOrderVariantWidget>>& Cards() const { return _widgets; } // by size
    Engine::Ref<ChoiceOrderVariantWidget> GetMiddleWidget() const;                               // by place

private:
    std::vector<Engine::Ref<ChoiceOrderVariantWidget>> _widgets;
    float _xMovePoint = 1500;
    float _moveDuration = 0.35f, _fullDuration = 0.5f; // real seconds: of a slide, and until it goes on
};

} // namespace Client
