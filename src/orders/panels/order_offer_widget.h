#pragma once

#include "engine/canvas/input/button.h"
#include "orders/panels/customer_widget.h"
#include "orders/panels/production_resources_widget.h"

namespace Client {

// The base of every card that shows a customer, his goods and his rewards.
class OrderOfferWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Event<>& ChestClick() const { return _btChest->OnClick; } // the rewards have been tapped
    const Engine::Transform& TooltipAnchor() const { return *_tooltipTransform; }

protected:
    void SetOffer(const ChooseOrderViewModel& offer) {
        _customerWidget->SetImages(offer.IconSprite, offer.BgSprite);
        _txtTitle->SetText(offer.TitleText);
        _resourcesWidget->SetInfo(offer.Resources);
        _txtRewards->SetText(offer.TotalCost);
    }

private:
    Engine::Ref<CustomerWidget> _customerWidget;
    Engine::Ref<Engine::Label> _txtTitle, _txtRewards;
    Engine::Ref<ProductionResourcesWidget> _resourcesWidget;
    Engine::Ref<Engine::Button> _btChest;
    Engine::Ref<Engine::Transform> _tooltipTransform;
};

} // namespace Client
