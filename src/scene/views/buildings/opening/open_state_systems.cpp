/*
 * Passes the COpened state of buildings, storages and the smaller children on to their views. Each
 * system tells the views once in Initialize and then reacts to its groups. The first two also
 * start over when an open-state view is added, so a late view learns the state; this means views
 * get the same state repeatedly and must bear it.
 */
#include "scene/views/buildings/opening/open_state_systems.h"

#include "buildings/model/building_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/storage_components.h"
#include "buildings/model/transporter_components.h"
#include "scene/views/view_contracts.h"
#include "scene/views/visual_components.h"

namespace Client {

static void ShowWhetherBuildingIsOpen(const Entity& building) {
    const bool isOpened = building.Has<COpened>();
    // The second argument asks for the celebration, and is true only for a building that is open
    // and also has CFirstOpened.
    for (const auto& view : VisualContext::EnumerateViewsFor<VOpenStateView>(building))
        view->SetOpened(isOpened, isOpened && building.Has<CFirstOpened>());
}

BuildingOpenStateVisualSystem::BuildingOpenStateVisualSystem(GameContext& game, VisualContext& visuals)
    : _buildings(game.AllOf<CBuilding>()),
      _opened(game.AllOf<CBuilding, COpened>()),
      _views(visuals.AllOf<VOpenStateView>()) {}

void BuildingOpenStateVisualSystem::Subscribe() {
    OnAdded(_opened, ShowWhetherBuildingIsOpen);
    OnAdded(_views, [this] { Initialize(); });
}

void BuildingOpenStateVisualSystem::Initialize() {
    for (const Entity& building : _buildings) ShowWhetherBuildingIsOpen(building);
}

static void ShowWhetherStorageIsOpen(const Entity& storage) {
    // A storage of the warehouse counts as open even without COpened.
    const bool isOpened = storage.Has<COpened>() || storage.Has<CWarehouseChildStorage>();
    for (const auto& view : VisualContext::EnumerateViewsFor<VOpenStateView>(storage)) view->SetOpened(isOpened, false);
}

StorageOpenStateVisualSystem::StorageOpenStateVisualSystem(GameContext& game, VisualContext& visuals)
    : _storages(game.AllOf<CStorage>()),
      _opened(game.AllOf<CStorage, COpened>()),
      _views(visuals.AllOf<VOpenStateView>()) {}

void StorageOpenStateVisualSystem::Subscribe() {
    // Removal is watched too, so a storage that loses COpened is shown closed again, unless it
    // belongs to the warehouse.
    OnAddedOrRemoved(_opened, ShowWhetherStorageIsOpen);
    OnAdded(_views, [this] { Initialize(); });
}

void StorageOpenStateVisualSystem::Initialize() {
    for (const Entity& storage : _storages) ShowWhetherStorageIsOpen(storage);
}

// Shared with the factory, which calls it when it links a child.
void ShowWhetherChildIsOpen(const Entity& child) {
    for (const auto& view : VisualContext::EnumerateViewsFor<VStateOpenedView>(child))
        view->SetOpened(child.Has<COpened>());
}

BuildingChildStateVisualSystem::BuildingChildStateVisualSystem(GameContext& game)
    : _opened(game.GetGroup(Matcher().AllOf<COpened>().AnyOf<CTransporter, CGatherer, CGPoint>())) {}

void BuildingChildStateVisualSystem::Subscribe() { OnAdded(_opened, ShowWhetherChildIsOpen); }

void BuildingChildStateVisualSystem::Initialize() {
    // The group holds open children only, so closed ones are not visited here.
    for (const Entity& child : _opened) ShowWhetherChildIsOpen(child);
}

} // namespace Client
