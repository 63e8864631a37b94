/*
 * Fills the offer window from the bank item and the manager in its arguments, and runs the
 * purchase. OnShow ties the pay button to the item's price, sets the discount and draws the card.
 * A click goes to the OfferSeller, and a purchase that succeeds closes the window.
 */
#include "screens/dormant/special_offer/manager_special_offer_screen.h"

#include "buildings/managers/manager_cards.h"
#include "buildings/managers/managers_controller.h"
#include "economy/finance/finance_processor.h"
#include "framework/text/localization_helper.h"
#include "shop/buttons/price_before.h"
#include "shop/offers/offer_seller.h"

#include <cmath>

namespace Client {

void ManagerSpecialOfferScreen::OnShow() {
    const BankItemDefinition& item = *Arguments().Definition;
    _btPay.emplace(_finance, View().BtBuy(), _game);
    _btPay->SetupButton(item.Price);
    Listen(View().BtBuy()->Click, [this] { TryBuyAsync().Forget(); });
    ShowDiscount(item);

    ManagerItemViewModel card = _managers.ToViewModel(*Arguments().Manager);
    // Otherwise a manager of level 0 whose slot is closed would be a silhouette without a name.
    card.AlwaysEnabled = true;
    // Null if the main reward is of another kind; the level line is then empty.
    const auto* levels = dynamic_cast<const ManagersLevelReward*>(item.MainReward().get());
    View().SetView(card, levels ? LocalizationHelper::GetTranslation(TermAddLevel, levels->LvlCount) : "");
}

void ManagerSpecialOfferScreen::ShowDiscount(const BankItemDefinition& item) {
    const auto* window = dynamic_cast<const OfferPackWindowDefinition*>(item.Window.get());
    View().SetBg(window ? window->BgColor : OfferBg::Purple);
    if (!window) return View().SetFakePrice({}, {});

    // The part of the former price that is saved: a FakeMult of 4 gives 3 / 4 * 100 = 75, and 8
    // gives 87.5, which becomes 88.
    const long percent = std::lrint((window->FakeMult - 1) / window->FakeMult * 100); // halves go to the even number
    View().SetFakePrice(PriceBefore(_finance.GetLabel(item.Price), window->FakeMult),
        LocalizationHelper::GetTranslation(window->DiscountTerm, percent));
}

Task<> ManagerSpecialOfferScreen::TryBuyAsync() {
    // Taken before the wait, so that it belongs to this showing of the window.
    const CancellationToken token = WhileShown();
    if (!co_await _seller.TryBuyAsync(*Arguments().Definition)) co_return;
    // If the window was hidden during the purchase, this stops the task before it hides it again.
    // The purchase itself is done by then.
    token.ThrowIfCancelled();
    co_await Screens().HideAsync(*this, true);
}

} // namespace Client
