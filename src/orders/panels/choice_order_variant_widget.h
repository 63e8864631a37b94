#pragma once

#include "orders/panels/order_offer_widget.h"
#include "shop/buttons/purchase_button_widget.h"

namespace Client {

// The card of an offer: with the button that accepts it, or the reason why that cannot be done now.
class ChoiceOrderVariantWidget : public OrderOfferWidget {
public:
    static void Describe(TypeRegistry& types);

    void SetInfo(const ChooseOrderViewModel& offer, TradeOrderState state) {
        SetOffer(offer);
        _btChoose->SetActive(state == TradeOrderState::NotStarted);
        _noResourcesText->SetActive(state == TradeOrderState::WaitForResources);
        _anotherOrderActiveText->SetActive(state == TradeOrderState::BlockedForAWhile);
    }

    Engine::Ref<PurchaseButtonWidget> BtChoose() const { return _btChoose; }

private:
    Engine::Ref<PurchaseButtonWidget> _btChoose;
    Engine::Ref<Engine::SceneObject> _noResourcesText, _anotherOrderActiveText;
};

// A special order has a single such card.
using SpecialOrderPanelWidget = ChoiceOrderVariantWidget;

} // namespace Client
