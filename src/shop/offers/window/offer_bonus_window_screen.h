#pragma once

#include "base/time/interval.h"
#include "economy/catalogue/bank_screen_window.h"
#include "economy/catalogue/offer_definitions.h"
#include "shop/buttons/purchase_button_mediator.h"
#include "shop/offers/window/offer_bonus_window_view.h"
#include "ui/screens/ui_window.h"

namespace Vantor {
class AssetProvider;
}

namespace Client {

class BankItemController;
class OfferReporter;
class OfferSeller;
class RewardIcons;

// Presents one offer and sells it. When the time of an item with a last chance is over, it is still to be had for as
// long as this window stays open; so the player is asked before it closes.
class OfferBonusWindowScreen : public UIWindow<OfferBonusWindowView, IScreenArgsWithBankItem>,
                               public IBankScreenWindow,
                               public ITickable {
public:
    OfferBonusWindowScreen(const BankItemController& bank, OfferSeller& seller, const OfferReporter& reporter,
        FinanceProcessor& finance, const AssetProvider& assets, const RewardIcons& icons, QEcs::GameContext& game)
        : _bank(bank),
          _seller(seller),
          _reporter(reporter),
          _finance(finance),
          _assets(assets),
          _icons(icons),
          _game(game) {}

    const std::type_info& ScreenType() const override { return typeid(OfferBonusWindowDefinition); }
    Task<> GoBackAsync() override;
    void Tick() override;

private:
    void OnShow() override;
    void OnHide() override;
    const BankItemDefinition& Item() const { return *Arguments().Definition; }

    void ShowPack(bool showChest);
    void ShowPrice();
    void UpdateTimer();

    Task<> BuyAsync();
    Task<> ConfirmLeavingAsync();
    void DescribeChest(RewardPtr chest);

    const BankItemController& _bank;
    OfferSeller& _seller;
    const OfferReporter& _reporter;
    FinanceProcessor& _finance;
    const AssetProvider& _assets;
    const RewardIcons& _icons;
    QEcs::GameContext& _game;

    std::optional<PurchaseButtonMediator> _btMain;
    bool _hasDuration = false, _isLastChance = false;
    Interval _everySecond{1};
};

} // namespace Client
