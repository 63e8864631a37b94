#pragma once

#include "framework/helpers/game_object_extensions.h"
#include "orders/panels/order_offer_widget.h"
#include "shop/buttons/purchase_button_widget.h"

namespace Client {

// The card of an offer: with the button that accepts it, or the reason why that cannot be done now. That reason stands
// in the place of goods and rewards, which are drawn anew when the order's turn has come.
class ChoiceOrderVariantWidget : public OrderOfferWidget {
public:
    static void Describe(TypeRegistry& types);

    void SetInfo(const ChooseOrderViewModel& offer, TradeOrderState state) {
        SetOffer(offer);
        SetActive(_terms, state == TradeOrderState::NotStarted);
        _btChoose->SetActive(state == TradeOrderState::NotStarted);
        _windTag->SetActive(state == TradeOrderState::NotStarted && !offer.Wind.empty());
        _windText->SetText(offer.Wind);
        _loadingText->SetText(offer.LoadingTime);
        _noResourcesText->SetActive(state == TradeOrderState::WaitForResources);
        _anotherOrderActiveText->SetActive(state == TradeOrderState::BlockedForAWhile);
    }

    Engine::Ref<PurchaseButtonWidget> BtChoose() const { return _btChoose; }

private:
    std::vector<Engine::Ref<Engine::SceneObject>> _terms; // who wants what, how long that takes, and what he pays
    Engine::Ref<PurchaseButtonWidget> _btChoose;
    Engine::Ref<Engine::SceneObject> _windTag;
    Engine::Ref<Engine::Label> _windText, _loadingText;
    Engine::Ref<Engine::SceneObject> _noResourcesText, _anotherOrderActiveText;
};

// A special order has a single such card.
using SpecialOrderPanelWidget = ChoiceOrderVariantWidget;

} // namespace Client
