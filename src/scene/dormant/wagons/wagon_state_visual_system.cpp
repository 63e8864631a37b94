/*
 * Passes the state of vehicles on to the wagon views, both their own and those of the first
 * warehouse. Execute repeats every value on each run, whether it changed or not, so a view that
 * must react to changes alone has to compare for itself.
 */
#include "scene/dormant/wagons/wagon_state_visual_system.h"

#include "buildings/model/bonus_components.h"
#include "buildings/model/building_components.h"
#include "buildings/model/storage_components.h"
#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "ecs/contexts/visual_context.h"
#include "scene/dormant/wagons/wagon_components.h"

namespace Client {

WagonStateVisualSystem::WagonStateVisualSystem(GameContext& game)
    : _vehicles(game.AllOf<CTransporter, CTransporterState>()),
      _warehouses(game.AllOf<CBuildingWarehouseType>()),
      _boostedWarehouses(game.AllOf<CBuildingWarehouseType, CProductionIncrease>()) {}

void WagonStateVisualSystem::Execute() {
    for (const Entity& vehicle : _vehicles) {
        Tell(vehicle, vehicle);
        if (const Entity* warehouse = _warehouses.First()) Tell(*warehouse, vehicle);
    }
}

void WagonStateVisualSystem::Tell(const Entity& viewOwner, const Entity& vehicle) const {
    using enum TransporterState;
    const TransporterState state = vehicle.GetValue<CTransporterState>();
    for (const Entity& visual : viewOwner.GetValue<CVisualERef>()) {
        const Engine::Ref<IWagonViewEcsComponent>& view = visual.GetValue<VWagonView>();
        if (!view) continue;
        // The drive to the load and the drive to the unloading look the same.
        view->SetMovingState(state == MovingToLoad || state == MovingToUnload);
        view->SetLoadingState(state == LoadResources);
        view->SetUnloadingState(state == UnloadResources);
        // Any weight left counts as loaded, so a wagon is empty only at 0.
        view->SetLoaded(CalcTotalWeight(vehicle.GetValue<CStoredResources>()) != 0);
        // One boosted warehouse is enough to turn all the views gold.
        view->SetIsGold(!_boostedWarehouses.IsEmpty());
    }
}

} // namespace Client
