/*
 * Declares a window that sells one bank item whose reward is levels of a manager. From its
 * arguments it takes the Definition for price, reward and looks, and the Manager for the card. The
 * services are held by reference and have to outlive the window, while the pay button's mediator
 * lives from OnShow to OnHide.
 */
#pragma once

#include "economy/catalogue/bank_screen_window.h"
#include "screens/dormant/special_offer/manager_special_offer_view.h"
#include "shop/buttons/purchase_button_mediator.h"
#include "ui/screens/ui_window.h"

namespace Client {

class ManagersController;
class OfferSeller;

// Sells levels of the Manager of its arguments. The GenerateManagerLevelOfferController opens it; the shop never does,
// since no item's window is of this class.
class ManagerSpecialOfferScreen : public UIWindow<ManagerSpecialOfferView, IScreenArgsWithBankItem>,
                                  public IBankScreenWindow {
public:
    static constexpr auto TermAddLevel = "Window/SpecialManagerLevelOffer/AddLevel";

    ManagerSpecialOfferScreen(
        OfferSeller& seller, FinanceProcessor& finance, const ManagersController& managers, QEcs::GameContext& game)
        : _seller(seller), _finance(finance), _managers(managers), _game(game) {}

    const std::type_info& ScreenType() const override { return typeid(ManagerSpecialOfferScreen); }
    ScreenStyle Style() const override { return ScreenStyle::Default | ScreenStyle::HideCounters; }

private:
    void OnShow() override;
    // Destroys the mediator with the showing it was made for; the next OnShow builds one for its
    // own item.
    void OnHide() override { _btPay.reset(); }

    // An item without an OfferPackWindowDefinition gets the purple background and no former price.
    void ShowDiscount(const BankItemDefinition& item);
    // If the seller reports no purchase, the window stays open.
    Task<> TryBuyAsync();

    OfferSeller& _seller;
    FinanceProcessor& _finance;
    const ManagersController& _managers;
    QEcs::GameContext& _game;

    std::optional<PurchaseButtonMediator> _btPay;
};

} // namespace Client
