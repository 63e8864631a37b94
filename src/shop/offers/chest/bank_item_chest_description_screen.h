#pragma once

#include "economy/catalogue/bank_screen_window.h"
#include "economy/catalogue/offer_definitions.h"
#include "ecs/contexts/system_context.h"
#include "shop/buttons/purchase_button_mediator_with_timer.h"
#include "shop/offers/chest/bank_item_chest_description_view.h"
#include "ui/screens/ui_window.h"

namespace Vantor {
class AssetProvider;
class IDbContext;
} // namespace Vantor

namespace Client {

struct ChestDefinition;

// Tells what a chest holds at least. One that is given as the Reward is only described; the chest of an item is sold
// too, or the answer is NotEnough. For anything else it logs an error and closes.
class BankItemChestDescriptionScreen : public UIWindow<BankItemChestDescriptionView, ScreenArgsWithBankItem>,
                                       public IBankScreenWindow,
                                       public ITickable {
public:
    static constexpr auto UpgradeCurrencyIconId = "currency-Upgrade";
    static constexpr auto UpgradeCurrencyTermId = "currency-Upgrade-Term";

    BankItemChestDescriptionScreen(const IDbContext& configs, BankItemController& bank, FinanceProcessor& finance,
        const AssetProvider& assets, const LocationAdaptiveItemsService& items, QEcs::SystemContext& system,
        QEcs::GameContext& game)
        : _configs(configs),
          _bank(bank),
          _finance(finance),
          _assets(assets),
          _items(items),
          _system(system),
          _game(game) {}

    const std::type_info& ScreenType() const override { return typeid(BankChestWindowDefinition); }
    void Tick() override {
        if (_btMain) _btMain->Tick();
    }

private:
    Task<> ShowAsync() override;
    Task<> HideAsync() override { return _chest ? UIWindow::HideAsync() : Task<>(); }
    void OnShow() override;
    void OnHide() override { _btMain.reset(); }

    void SetView();
    std::vector<const ChestDefinition*> OpenedBefore() const;
    void Buy();

    const IDbContext& _configs;
    BankItemController& _bank;
    FinanceProcessor& _finance;
    const AssetProvider& _assets;
    const LocationAdaptiveItemsService& _items;
    QEcs::SystemContext& _system;
    QEcs::GameContext& _game;

    const ChestDefinition* _chest = nullptr;
    std::optional<PurchaseButtonMediatorWithTimer> _btMain;
};

} // namespace Client
