/*
 * Declares a window that works on the one building named in its arguments and looks up the slot,
 * the managers and the price from it at each use. Refresh and the click share CanHire, while the
 * two tasks outlast the click that started them. The services are held by reference and have to
 * outlive the window.
 */
#pragma once

#include "analytics/triggers.h"
#include "ecs/contexts/game_context.h"
#include "scene/views/buildings/building_windows.h"
#include "screens/dormant/building_detail_view.h"
#include "ui/screens/ui_window.h"

namespace Client {

class FinanceModel;
class FinanceProcessor;
class ManagersController;
struct MissionSlotDefinition;

struct BuildingDetailArgs {
    // Refresh, CanHire and Slot dereference it unchecked, so it must name a living building while
    // the window draws.
    EntityWeakRef Building;
};

// Where a building's manager is paid to run it without the player. Nothing in the game opens this window.
class BuildingDetailScreen : public UIWindow<BuildingDetailView, BuildingDetailArgs>, public IBuildingDetailScreen {
public:
    BuildingDetailScreen(GameContext& game, const ManagersController& managers, FinanceModel& wallet,
        FinanceProcessor& finance, std::vector<IManagerHiredTrigger*> hiredTriggers)
        : _game(game),
          _managers(managers),
          _wallet(wallet),
          _finance(finance),
          _hiredTriggers(std::move(hiredTriggers)) {}

private:
    void OnShow() override;
    // OnShow subscribes anew each time, so the old subscription ends here and a hidden window is
    // not redrawn by coins.
    void OnHide() override { _coinsChanged.End(); }

    void Refresh();
    void RefreshManagers();
    // Empty for a null definition and for a manager who has no entity.
    std::optional<ManagerItemViewModel> CardOf(const ManagerDefinition* manager);

    bool CanHire() const;
    // The building comes by value, so the coroutine keeps its own reference across the wait.
    Task<> HireAsync(EntityWeakRef building, CancellationToken token);
    Task<> OpenManagerAsync(DbEntityId managerId);
    const MissionSlotDefinition& Slot() const;

    GameContext& _game;
    const ManagersController& _managers;
    FinanceModel& _wallet;
    FinanceProcessor& _finance;
    const std::vector<IManagerHiredTrigger*> _hiredTriggers;
    Subscription _coinsChanged;
};

} // namespace Client
