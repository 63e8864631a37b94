/*
 * Ties one button to one ShopType and passes on its clicks.
 */
#pragma once

#include "economy/catalogue/bank_item_definition.h"
#include "ui/buttons/ui_button.h"

namespace Client {

// The tab of one page of the shop.
class BankShopTypeWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    ShopType Type() const { return _shopType; }
    Event<>& Click() const { return _button->Click; }

    void SetActive(bool isActive) { Object().SetActive(isActive); }
    // The chosen tab is the one whose button does not respond, so choosing another must release
    // the former one.
    void SetChosen(bool isChosen) { _button->SetInteractable(!isChosen); }

private:
    ShopType _shopType = ShopType::Resources;
    Engine::Ref<UIButton> _button;
};

} // namespace Client
