#pragma once

#include "orders/panels/order_offer_widget.h"
#include "shop/buttons/purchase_button_widget.h"
#include "ui/controls/ui_progress_bar.h"

namespace Client {

// An accepted order: how much of it is aboard, and then the buttons that take its reward.
class OrderProgressPanelWidget : public OrderOfferWidget {
public:
    static void Describe(TypeRegistry& types);

    void SetInfo(const OrderProgressPanelViewModel& model);

    UIButton& TakeReward() const { return *_takeReward; }
    Engine::Ref<PurchaseButtonWidget> MultiplyReward() const { return _multiplyReward; }

private:
    Engine::Ref<UIProgressBar> _progressBar;
    Engine::Ref<UIButton> _takeReward;
    Engine::Ref<PurchaseButtonWidget> _multiplyReward;
};

} // namespace Client
