#pragma once

#include "base/time/interval.h"
#include "game/missions/tutorial_object.h"
#include "hud/main/order_button_mediator.h"
#include "ui/screens/analytics_screen_name.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/ui_mediator.h"
#include "ui/screens/ui_screen.h"

namespace Vantor {
class GameTagsModel;
}

namespace Client {

class CoreModel;
class FinanceModel;
class FinanceProcessor;

// The screen that lies under all others for as long as a mission is played. Every IUIMediator that is bound in the
// mission is one of its panels, and comes and goes with it.
class MainScreen : public UIScreen,
                   public IMainScreen,
                   public ITutorialObject,
                   public IAnalyticsScreenName,
                   public ITickable {
public:
    MainScreen(const CoreModel& core, GameTagsModel& tags, GameContext& game, FinanceModel& amounts,
        FinanceProcessor& finance, std::vector<IUIMediator*> panels);

    ScreenStyle Style() const override { return ScreenStyle::PauseInput | ScreenStyle::PauseGame; }
    std::string ScreenName() const override { return "MainScreen"; }
    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override;

    void Tick() override;

private:
    static constexpr double TimerRefreshSeconds = 0.25;

    Task<> ShowAsync() override;
    Task<> HideAsync() override;

    void ConnectButtons();
    void OpenMap();
    void FollowNextMissionPrice();
    void FollowTags();
    void ShowProductionBonus();

    const CoreModel& _core;
    GameTagsModel& _tags;
    FinanceModel& _amounts;
    FinanceProcessor& _finance;
    const std::vector<IUIMediator*> _panels;
    const Group& _productionBonus;
    const OrderButtonMediator _orderButton;

    Engine::Ref<MainView> _view;
    Subscription _windChanged, _enoughChanged;
    Interval _refresh{TimerRefreshSeconds};
};

} // namespace Client
