#pragma once

#include "shop/bank/items/auto_timer_mediator.h"
#include "shop/bank/items/bank_item_widget.h"
#include "shop/buttons/purchase_button_mediator_with_timer.h"

#include <optional>

namespace Client {

// An item while it is on display: it keeps the button and the timer of its card up to date. It must end before the card
// goes back to the pool.
class BankItemInstance {
public:
    BankItemInstance(const BankItemDefinition* definition, Engine::Ref<BankItemWidget> view, FinanceProcessor& finance,
        const BankItemController& bank, QEcs::GameContext& game);

    const BankItemDefinition* const Definition;
    const Engine::Ref<BankItemWidget> View;
    const bool HasTimer;

    Subscription BuyClicked, ContentClicked; // for whoever answers the card

    void Refresh();     // at once, as after a purchase
    void UpdateTimer(); // in every frame, if it has one

private:
    std::optional<PurchaseButtonMediatorWithTimer> _btPay;
    std::optional<AutoTimerMediator> _autoTimer;
};

} // namespace Client
