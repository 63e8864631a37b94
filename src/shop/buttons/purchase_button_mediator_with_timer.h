#pragma once

#include "base/time/interval.h"
#include "shop/buttons/purchase_button_mediator.h"

namespace Client {

class BankItemController;
struct BankItemDefinition;

// Binds a purchase button to an item of the shop. While the item cannot be bought, the button says how long that lasts.
class PurchaseButtonMediatorWithTimer : public PurchaseButtonMediator {
public:
    PurchaseButtonMediatorWithTimer(FinanceProcessor& finance, Engine::Ref<PurchaseButtonWidget> view,
        const BankItemController& bank, QEcs::GameContext& game)
        : PurchaseButtonMediator(finance, view, game), _bank(bank) {}

    // An item with a time can be pressed only while the player can pay, whatever the mode.
    void SetupBankItem(const BankItemDefinition* item, bool autoInteractableMode);

    void Tick(); // in every frame; it looks at the item once a second
    void OnHide() override;

private:
    void UpgradeBuyButtonView();

    const BankItemController& _bank;
    const BankItemDefinition* _timedItem = nullptr;
    Subscription _itemEnoughChanged;
    Interval _everySecond{1};
};

} // namespace Client
