#include "shop/buttons/purchase_button_mediator_with_timer.h"

#include "economy/catalogue/bank_item_controller.h"
#include "economy/finance/finance_processor.h"
#include "framework/text/time_extensions.h"

namespace Client {

void PurchaseButtonMediatorWithTimer::SetupBankItem(const BankItemDefinition* item, bool autoInteractableMode) {
    OnHide();
    if (!item->Has<IViewFilterHasDuration>())
        return SetupButton(item->Price, {.AutoInteractableMode = autoInteractableMode});

    _timedItem = item;
    _itemEnoughChanged = _finance.SubscribeEnoughChanged(item->Price, [this](bool) { UpgradeBuyButtonView(); });
}

void PurchaseButtonMediatorWithTimer::Tick() {
    if (_timedItem && _everySecond.HasPassed()) UpgradeBuyButtonView();
}

void PurchaseButtonMediatorWithTimer::OnHide() {
    PurchaseButtonMediator::OnHide();
    _itemEnoughChanged.End();
    _timedItem = nullptr;
}

void PurchaseButtonMediatorWithTimer::UpgradeBuyButtonView() {
    _everySecond.Restart();
    if (_bank.CanPurchase(_timedItem))
        SetupButton(_timedItem->Price);
    else
        SetTimerText(ToLocalizedTime(_bank.GetRemainTimeSec(_timedItem)));
}

} // namespace Client
