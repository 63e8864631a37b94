#pragma once

#include "base/tasks/task.h"
#include "orders/panels/choice_order_variant_widget.h"

namespace Client {

// Three customers to choose from, one below the other.
class SelectionOrdersPanelWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // Brings all cards back and, if it is given an offer for each, fills them. Each order deals them their places anew,
    // and then they stay: who comes back for one finds it where it was.
    void Show(const SelectionOrderPanelViewModel& model);

    // The others slide away.
    Task<> PanelAnimationAsync(int chosen, CancellationToken token);

    const std::vector<Engine::Ref<ChoiceOrderVariantWidget>>& Cards() const { return _widgets; } // by size
    Engine::Ref<ChoiceOrderVariantWidget> GetMiddleWidget() const;                               // by place

private:
    std::vector<Engine::Ref<ChoiceOrderVariantWidget>> _widgets;
    Engine::Ref<Engine::SceneObject> _whileOnOffer; // says that only one can be accepted
    Engine::Ref<Engine::SceneObject> _payHint;      // says what the coins depend on
    Engine::Ref<Engine::SceneObject> _whileBlocked; // says once for all of them what they are waiting for
    int _dealtOrder = -1;
    float _xMovePoint = 1500;
    float _moveDuration = 0.35f, _fullDuration = 0.5f; // real seconds: of a slide, and until it goes on
};

} // namespace Client
