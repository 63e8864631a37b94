#pragma once

#include "ecs/contexts/visual_context.h"
#include "scene/views/buildings/building_windows.h"
#include "ui/screens/screen_manager.h"

namespace Client {

class BuildingUpgradeProcessor;
class CameraMove;
class FinanceProcessor;
class SceneFxController;

// What a tap on a building, a vehicle or a manager does.
class BuildingsClickController {
public:
    BuildingsClickController(CameraMove& camera, BuildingUpgradeProcessor& upgrades, ScreenManager& screens,
        const FinanceProcessor& finance, VisualContext& visuals, SceneFxController& fx);

    // Buys it if it is available. Otherwise it shows its price, until the next such tap or until the camera moves.
    // This and the next mean nothing while the camera moves.
    void ClosedBuildingClick(Entity& building);
    void ManagerClick(const DbEntityId& managerId);

    // Opens the window of a building, or that of a carrier with one of its vehicles in view.
    void InfoClick(Entity& buildingOrVehicle);
    void OpenManager(const DbEntityId& managerId);

private:
    void HideTappedPopups();
    template <class Window, class... Args> void Open(Args... args);

    CameraMove& _camera;
    BuildingUpgradeProcessor& _upgrades;
    ScreenManager& _screens;
    const FinanceProcessor& _finance;
    SceneFxController& _fx;
    Group& _tappedPopups;
    Subscription _cameraMoves;
};

// For a view, which outlives its entity by some frames when the mission ends.
std::function<void()> ClickFor(
    Entity& entity, BuildingsClickController& clicks, void (BuildingsClickController::*click)(Entity&));

} // namespace Client
