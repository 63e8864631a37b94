#pragma once

#include "orders/panels/panel_view_models.h"
#include "shop/buttons/purchase_button_widget.h"

// What stands in the place of an offer while there is none.
namespace Client {

// The cooldown, with the two ways to skip it.
class WaitOrderPanelWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetInfo(const WaitOrderPanelViewModel& model) {
        _title->SetText(model.Title);
        _time->SetText(model.TimeText);
    }

    Engine::Ref<PurchaseButtonWidget> AdsButton() const { return _adsButton; }
    Engine::Ref<PurchaseButtonWidget> HardPayButton() const { return _hardPayButton; }

private:
    Engine::Ref<Engine::Label> _title, _time;
    Engine::Ref<PurchaseButtonWidget> _adsButton, _hardPayButton;
};

// The warehouse has too little.
class WaitResourcesPanelWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetInfo(std::string_view message) { _infoText->SetText(message); }

private:
    Engine::Ref<Engine::Label> _infoText;
};

} // namespace Client
