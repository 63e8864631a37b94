/*
 * Shows a shortage and leads to the shop, for a pairing of view and record chosen at compile time.
 * OnShow fills the view from the arguments and builds the button's mediator, which lives until
 * OnHide. The answer goes back through Result in those same arguments.
 */
#pragma once

#include "screens/managers/purchase/purchase_views.h"
#include "shop/bank/bank_screen.h"
#include "shop/buttons/purchase_button_mediator.h"
#include "ui/screens/ui_window.h"

namespace Client {

// Says what a manager's next level still lacks. Nothing is bought here: its button closes it and opens the shop at the
// right shelf.
template <std::derived_from<PurchaseView> ItsView, std::derived_from<PurchaseArgs> Record>
class PurchaseScreen : public UIWindow<ItsView, Record> {
public:
    PurchaseScreen(FinanceProcessor& finance, QEcs::GameContext& game) : _finance(finance), _game(game) {}

private:
    void OnShow() override {
        Record& args = this->Arguments();
        ItsView& view = this->View();
        // Set anew at each showing, so that closing the window in some other way than by the
        // button reads as SkipWindow, even if the record has been used before.
        args.Result = ResultPurchaseManagerTypes::SkipWindow;
        view.SetDescription(args.Description);
        view.UpdateView(args);

        _btPurchase.emplace(_finance, view.BtPurchase(), _game);
        _btPurchase->SetupButton(args.Label);
        this->Listen(view.BtPurchase()->Click, [this] { GoToShopAsync().Forget(); });
    }

    void OnHide() override { _btPurchase.reset(); }

    // Result is written before the window closes, so that it is there for whoever reads it
    // afterwards. The shelf is copied first too: nothing of the arguments is needed once
    // GoBackAsync has begun.
    Task<> GoToShopAsync() {
        this->Arguments().Result = ResultPurchaseManagerTypes::OpenNextWindow;
        const BankScreenArgs shelf{ShopType::Resources, this->Arguments().BankCategory};
        co_await this->GoBackAsync();
        co_await this->Screens().template ShowAsync<BankScreen>(shelf);
    }

    FinanceProcessor& _finance;
    QEcs::GameContext& _game;
    std::optional<PurchaseButtonMediator> _btPurchase;
};

using PurchaseManagerScreen = PurchaseScreen<PurchaseManagerView, PurchaseManagerArgs>;
using PurchaseResourceScreen = PurchaseScreen<PurchaseResourceView, PurchaseResourceArgs>;

} // namespace Client
