/*
 * Turns taps into purchases, price popups and windows. Taps on closed buildings and on managers
 * are dropped while the camera moves, whereas InfoClick and OpenManager do not ask about it.
 * Popups shown by a tap are marked with a flag on their entity, and the group of flagged entities
 * is what gets cleared again.
 */
#include "scene/views/buildings/buildings_click_controller.h"

#include "buildings/model/building_components.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/finance/finance_processor.h"
#include "scene/camera/camera_move.h"
#include "scene/effects/scene_fx_controller.h"
#include "scene/views/buildings/opening/buy_popup_view.h"
#include "scene/views/visual_components.h"

namespace Client {

// Members are set up in the order of their declaration, and _cameraMoves comes last, so its
// callback finds _tappedPopups ready.
BuildingsClickController::BuildingsClickController(CameraMove& camera, BuildingUpgradeProcessor& upgrades,
    ScreenManager& screens, const FinanceProcessor& finance, VisualContext& visuals, SceneFxController& fx)
    : _camera(camera),
      _upgrades(upgrades),
      _screens(screens),
      _finance(finance),
      _fx(fx),
      _tappedPopups(visuals.AllOf<VProdBuildingManualClickPopupShown>()),
      _cameraMoves(camera.MoveStateChanged.Subscribe([this](bool isMoved) {
          if (isMoved) HideTappedPopups();
      })) {}

// While a window of this kind is in the stack, a further tap changes nothing, even if it is for
// another entity.
template <class Window, class... Args> void BuildingsClickController::Open(Args... args) {
    if (!_screens.IsInStack<Window>()) _screens.ShowAsync<Window>(args...).Forget();
}

void BuildingsClickController::ClosedBuildingClick(Entity& building) {
    if (_camera.IsMoved() || building.Has<COpened>()) return;
    // A building that is available but too dear is not bought; it goes on to show its price like
    // the rest.
    if (building.Has<CProdBuildingAvailableForPurchase>() && _finance.IsEnough(building.GetValue<CPurchasePrice>())) {
        _upgrades.OpenBuilding(building);
        const auto popup = VisualContext::FirstOrDefaultView<VSectorBuildingPopupView>(building);
        const auto button = popup ? Engine::Ref(popup->GetButtonTransform()) : Engine::Ref<Engine::Transform>();
        _fx.PlayFxAsync(GameResourceId::ActivityCurrency, {}, button).Forget();
        return;
    }
    // The old flags go first, as the other order would also remove the one set next.
    HideTappedPopups();
    if (Entity* popup = VisualContext::FirstOrDefaultEntity<VSectorBuildingPopupView>(building))
        popup->SetFlag<VProdBuildingManualClickPopupShown>(true);
}

void BuildingsClickController::HideTappedPopups() {
    for (Entity& popup : _tappedPopups) popup.Remove<VProdBuildingManualClickPopupShown>();
}

void BuildingsClickController::ManagerClick(const DbEntityId& managerId) {
    if (!_camera.IsMoved()) OpenManager(managerId);
}

// Just the id is filled in, and the entity reference stays empty.
void BuildingsClickController::OpenManager(const DbEntityId& managerId) {
    Open<IManagerDetailScreen>(ManagerDetailArgs{.ManagerId = managerId});
}

void BuildingsClickController::InfoClick(Entity& buildingOrVehicle) {
    const UpgradeArgs args{buildingOrVehicle, buildingOrVehicle.Has<CBuilding>()};
    // An entity without a building type counts as Transport and so gets the transport window.
    switch (buildingOrVehicle.GetValue<CBuildingType>(BuildingType::Transport)) {
    case BuildingType::Sector: return Open<IOceanSectorScreen>(args);
    case BuildingType::Warehouse: return Open<IWarehouseUpgradeScreen>(args);
    case BuildingType::Transport:
    case BuildingType::Conveyor: return Open<ITransportUpgradeScreen>(args);
    case BuildingType::Production: return Open<IBuildingUpgradeScreen>(args);
    case BuildingType::Trade: return Open<IOrdersScreen>();
    }
}

// The function holds the entity weakly and does nothing once it is gone. The controller is held by
// plain reference, so it has to outlive the function.
std::function<void()> ClickFor(
    Entity& entity, BuildingsClickController& clicks, void (BuildingsClickController::*click)(Entity&)) {
    return [target = EntityWeakRef(entity), &clicks, click] {
        if (Entity* living = target) (clicks.*click)(*living);
    };
}

} // namespace Client
