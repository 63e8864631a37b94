/*
 * Opens the shop, or goes back to it if it is already in the stack.
 */
#include "shop/offers/lead_to_pearls.h"

#include "shop/bank/bank_screen.h"
#include "ui/screens/screen_manager.h"

namespace Client {

void LeadToPearls(ScreenManager& screens, UIScreen& window, IScreenArgsWithBankItem& args) {
    if (!screens.IsInStack<BankScreen>()) return screens.ShowAsync<BankScreen>({.Category = BankScreen::Hard}).Forget();
    // Set before GoBack, so that the result is in place when the window closes.
    args.Result = WindowResultType::NotEnough; // at which the shop scrolls there
    window.GoBack();
}

} // namespace Client
