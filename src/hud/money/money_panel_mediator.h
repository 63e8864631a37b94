#pragma once

#include "hud/money/money_panel_view.h"
#include "shop/bank/bank_screen.h"
#include "ui/screens/ui_mediator.h"

#include <array>

namespace Vantor {
class GameTagsModel;
class ITutorialStepController;
class ScreenManager;
class UIScreen;
} // namespace Vantor

namespace Client {

class FinanceModel;
class GameResourceService;
class NoticeController;
class SceneFxController;
struct RewardViewArgs;

// Keeps the counters of coins, cogs and pearls up to date, over whatever window is open. A reward that says where it
// comes from flies into its counter first.
class MoneyPanelMediator : public IUIMediator, public IDisposable {
public:
    MoneyPanelMediator(Engine::Ref<MoneyPanelView> view, ScreenManager& screens, FinanceModel& amounts,
        GameTagsModel& tags, NoticeController& notices, const ITutorialStepController& tutorial, SceneFxController& fx,
        const GameResourceService& resources)
        : _view(view),
          _screens(screens),
          _amounts(amounts),
          _tags(tags),
          _notices(notices),
          _tutorial(tutorial),
          _fx(fx),
          _resources(resources) {}

    Task<> ShowAsync() override;
    Task<> HideAsync() override;
    void Dispose() override { _subscriptions.clear(); }

private:
    struct Currency {
        GameResourceId Id;
        BankCategory Shelf; // where the shop has more of it
    };
    CurrencyPanelWidget& Counter(const Currency& currency) const { return *_view->CounterOf(currency.Id); }

    void RefreshVisibility(const UIScreen* coming = nullptr);
    bool LeadsToShop() const;
    void OnAmountsChanged(const RewardViewArgs* reward);
    void OnNoticeVisibleChanged(bool isVisible);
    void CountUp(const GameResourceId& id);

    const std::array<Currency, 3> _currencies = {{{GameResourceId::SoftCurrency, BankScreen::TimeTravel},
        {GameResourceId::UpgradeCurrency, BankScreen::Upgrade}, {GameResourceId::HardCurrency, BankScreen::Hard}}};

    const Engine::Ref<MoneyPanelView> _view;
    ScreenManager& _screens;
    FinanceModel& _amounts;
    GameTagsModel& _tags;
    NoticeController& _notices;
    const ITutorialStepController& _tutorial;
    SceneFxController& _fx;
    const GameResourceService& _resources;
    std::vector<Subscription> _subscriptions; // while it is shown
};

} // namespace Client
