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

    void SetupBankItem(const BankItemDefinition* item, bool autoInteractableMode);

    void Tick(); // in every frame; it looks at the item once a second
    void OnHide() override;

private:
    void UpgradeBuyButtonView();

    const BankItemController& _bank;
    const BankItemDefinition* _timedItem = nullptr;
    bool _autoInteractableMode = true;
    Subscription _itemEnoughChanged;
    Interval _everySecond{1};
};

} // namespace Client
