#pragma once

#include "buildings/managers/managers_controller.h"
#include "game/missions/tutorial_object.h"
#include "scene/views/buildings/building_windows.h"
#include "screens/managers/detail/manager_detail_view.h"
#include "ui/screens/ui_window.h"

namespace Vantor {
class AssetProvider;
class IDbContext;
} // namespace Vantor

namespace Client {

class FinanceModel;
class FinanceProcessor;
class GameResourceService;
class ManagerUpgradeFlow;

// The window of one manager. It follows level, cards and purse while it is open, also through the upgrade that its
// button starts. It cannot be shown for somebody of another location.
class ManagerDetailScreen : public UIWindow<ManagerDetailView, ManagerDetailArgs>,
                            public IManagerDetailScreen,
                            public ITutorialObject {
public:
    using Args = ManagerDetailArgs;

    ManagerDetailScreen(GameContext& game, const ManagersController& managers, ManagerUpgradeFlow& upgrade,
        FinanceModel& purse, const FinanceProcessor& finance, const GameResourceService& resources,
        const AssetProvider& assets, const IDbContext& configs)
        : _game(game),
          _managers(managers),
          _upgrade(upgrade),
          _purse(purse),
          _finance(finance),
          _resources(resources),
          _assets(assets),
          _configs(configs) {}

    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override;

private:
    void OnShow() override;
    void OnHide() override;
    void Refresh();
    void ShowIncome();
    void FollowFunds(const PricePtr& price);
    void ShowMissing(const PricePtr& price);

    GameContext& _game;
    const ManagersController& _managers;
    ManagerUpgradeFlow& _upgrade;
    FinanceModel& _purse;
    const FinanceProcessor& _finance;
    const GameResourceService& _resources;
    const AssetProvider& _assets;
    const IDbContext& _configs;

    EntityWeakRef _manager;
    Subscription _fundsChanged;
};

} // namespace Client
