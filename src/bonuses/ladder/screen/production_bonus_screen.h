#pragma once

#include "bonuses/ladder/screen/production_bonus_view.h"
#include "game/missions/timed_window.h"
#include "shop/buttons/purchase_button_mediator.h"
#include "ui/screens/analytics_screen_name.h"
#include "ui/screens/ui_window.h"

namespace Client {

class ProductionBonusController;

// The ladder: its steps, the time that is left of the one that runs, and the button that climbs on.
class ProductionBonusScreen : public UIWindow<ProductionBonusView>,
                              public ITimedWindow,
                              public IAnalyticsScreenName,
                              public ITickable {
public:
    static constexpr auto ButtonLaunchTerm = "Window/ImproveProductionBonus/Launch";
    static constexpr auto ButtonResetTimerTerm = "Window/ImproveProductionBonus/ResetTimer";
    static constexpr auto IncomePerSecTerm = "Window/ImproveProductionBonus/Sec";
    static constexpr auto NoAdsTerm = "Finance/NoAds/Activate";

    ProductionBonusScreen(ProductionBonusController& ladder, FinanceProcessor& finance, QEcs::GameContext& game)
        : _ladder(ladder), _finance(finance), _game(game) {}

    std::string ScreenName() const override { return "X2"; }
    void Tick() override;

private:
    // All that the window depends on. It is written anew only when this changes.
    struct Facts {
        int Step = -1;
        float SecondsLeft = 0; // whole ones
        double IncomePerSec = 0;
        bool HasNoAds = false, HasChest = false;
        bool operator==(const Facts&) const = default;
    };

    void OnShow() override;
    void OnHide() override { _btPay.reset(); }

    Facts ReadFacts() const;
    void UpdateView();
    void UpdateBonusWidgets();
    std::string IncomeText(double times) const;

    ProductionBonusController& _ladder;
    FinanceProcessor& _finance;
    QEcs::GameContext& _game;

    std::optional<PurchaseButtonMediator> _btPay; // while it is shown
    Facts _shown;
};

} // namespace Client
