#pragma once

#include "bonuses/offline/offline_income_model.h"
#include "bonuses/offline/welcome_back/welcome_back_view.h"
#include "shop/buttons/purchase_button_mediator.h"
#include "ui/screens/analytics_screen_name.h"
#include "ui/screens/ui_window.h"

namespace Vantor {
class GameTagsModel;
class IDbContext;
} // namespace Vantor

namespace Client {

class BankItemController;
class FinanceHelper;
class NoticeController;
struct BankItemDefinition;
struct GlobalConstsDefinition;

// Tells what the works have earned alone, and offers to multiply it for pearls or a video. However it is closed, it
// grants one of the three rewards; only a mission that is being left keeps them for the next visit.
class WelcomeBackScreen : public UIWindow<WelcomeBackView, OfflineIncome>, public IAnalyticsScreenName {
public:
    static constexpr auto GetXMultiplierTerm = "Window/WelcomeBack/GetXMultiplier";
    static constexpr auto VideoBonusBtTerm = "Window/WelcomeBack/WatcAds";
    static constexpr auto TimeOutTerm = "Window/WelcomeBack/TimeOut";

    WelcomeBackScreen(FinanceProcessor& finance, FinanceHelper& payments, const IDbContext& configs,
        QEcs::GameContext& game, const GameTagsModel& tags, BankItemController& bank, NoticeController& notices,
        OfflineIncomeModel& income);

    std::string ScreenName() const override { return "WelcomeBack"; }
    ScreenStyle Style() const override { return ScreenStyle::Default | ScreenStyle::HideCountersOnTop; }

private:
    void OnShow() override;
    Task<> HideAsync() override;

    void ShowButtons();
    void ShowIncome();
    void UpdateOffer();
    const BankItemDefinition* Offer() const; // the longer time away; null when the shop has none

    void BuyHard();
    void Buy(PricePtr price, IdleTimeRewardType type);
    Task<> BuyAsync(PricePtr price, IdleTimeRewardType type);
    RewardPtr Reward(IdleTimeRewardType type) const;

    FinanceProcessor& _finance;
    FinanceHelper& _payments;
    const IDbContext& _configs;
    const GlobalConstsDefinition& _consts;
    QEcs::GameContext& _game;
    const GameTagsModel& _tags;
    BankItemController& _bank;
    NoticeController& _notices;
    OfflineIncomeModel& _income;

    const PricePtr _hardPrice;
    std::optional<PurchaseButtonMediator> _btPay, _btWatchAds;
    IdleTimeRewardType _chosen = IdleTimeRewardType::Default;
};

} // namespace Client
