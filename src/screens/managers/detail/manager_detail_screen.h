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

class FinanceProcessor;
class ManagerUpgradeFlow;

// The window of one manager. It follows level and cards while it is open, also through the upgrade that its button
// starts. It cannot be shown for somebody of another location.
class ManagerDetailScreen : public UIWindow<ManagerDetailView, ManagerDetailArgs>,
                            public IManagerDetailScreen,
                            public ITutorialObject {
public:
    using Args = ManagerDetailArgs;

    ManagerDetailScreen(GameContext& game, const ManagersController& managers, ManagerUpgradeFlow& upgrade,
        FinanceProcessor& finance, const AssetProvider& assets, const IDbContext& configs)
        : _game(game), _managers(managers), _upgrade(upgrade), _finance(finance), _assets(assets), _configs(configs) {}

    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override;

private:
    void OnShow() override;
    void OnHide() override;
    void Refresh();

    GameContext& _game;
    const ManagersController& _managers;
    ManagerUpgradeFlow& _upgrade;
    FinanceProcessor& _finance;
    const AssetProvider& _assets;
    const IDbContext& _configs;

    EntityWeakRef _manager;
    Subscription _enoughChanged; // whether the next level can be paid
};

} // namespace Client
