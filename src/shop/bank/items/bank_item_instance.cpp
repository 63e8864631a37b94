/*
 * Joins an item to its card through two optional helpers, one for the buy button and one for the
 * countdown, each made only if the card has that part.
 */
#include "shop/bank/items/bank_item_instance.h"

#include "economy/catalogue/bank_item_definition.h"

namespace Client {

BankItemInstance::BankItemInstance(const BankItemDefinition* definition, Engine::Ref<BankItemWidget> view,
    FinanceProcessor& finance, const BankItemController& bank, QEcs::GameContext& game)
    : Definition(definition), View(view), HasTimer(definition->Has<IViewFilterHasDuration>()) {
    if (view->AutoTimer()) _autoTimer.emplace(bank, view->AutoTimer(), definition);
    if (view->BtBuy()) _btPay.emplace(finance, view->BtBuy(), bank, game);
    // Sets both at once, so the card does not wait for its first tick.
    Refresh();
}

void BankItemInstance::Refresh() {
    if (_btPay) _btPay->SetupBankItem(Definition, false);
    if (_autoTimer) _autoTimer->UpdateTimer();
}

void BankItemInstance::UpdateTimer() {
    if (_btPay) _btPay->Tick();
    if (_autoTimer) _autoTimer->Tick();
}

} // namespace Client
