/*
 * Keeps the views of stores, vehicles and the warehouse floor in step with the model. Contents are
 * pushed to their views as the groups change, and the handover is settled in Execute, once the
 * views have reported what came and went. The warehouse floor works the other way round: events
 * only raise a flag, and Execute does the sum when the flag is up and the interval has passed.
 */
#include "scene/views/stores/store_visual_systems.h"

#include "base/log.h"
#include "buildings/model/children.h"
#include "buildings/model/transporter_components.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "economy/finance/finance_model.h"
#include "framework/state/game_tags_model.h"
#include "game/works/slot_formulas.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "scene/views/stores/unit_handover.h"
#include "scene/views/stores/warehouse_storages_view.h"
#include "scene/views/view_contracts.h"
#include "scene/views/visual_components.h"

#include <algorithm>

namespace Client {

static void ShowGoodsOf(const Entity& holder) {
    // A vehicle has no CStorage and so passes 0, with which StoredResEcsComponent does not
    // complain about goods that exceed its places.
    const int capacity = holder.Has<CStorage>() ? holder.GetValue<CWeightCapacity>() : 0;
    for (const auto& view : VisualContext::EnumerateViewsFor<VStoredResVisualState>(holder))
        view->UpdateView(holder.GetValue<CStoredResources>(), capacity);
}

StorageResVisualStateSystem::StorageResVisualStateSystem(GameContext& game, UnitHandover& handover)
    : _storages(game.AllOf<CStorage, CStoredResources, CWeightCapacity>()),
      _vehicles(game.AllOf<CTransporter, CStoredResources>()),
      _handover(handover) {}

void StorageResVisualStateSystem::Subscribe() {
    OnAddedOrRemoved(_storages, ShowGoodsOf);
    OnAddedOrRemoved(_vehicles, ShowGoodsOf);
}

void StorageResVisualStateSystem::Initialize() {
    for (const Entity& storage : _storages) ShowGoodsOf(storage);
    for (const Entity& vehicle : _vehicles) ShowGoodsOf(vehicle);
}

void StorageResVisualStateSystem::Execute() { _handover.Settle(); }

WarehouseStoragesVisualSystem::WarehouseStoragesVisualSystem(GameContext& game, FinanceModel& wallet,
    const BuildingUpgradeProcessor& upgrades, const CoreModel& core, const GameTagsModel& tags)
    : _warehouses(game.AllOf<CBuildingWarehouseType, CChildStorages, CLevelWarehouseCapacity>()),
      _wallet(wallet),
      _upgrades(upgrades),
      _core(core),
      _tags(tags) {}

void WarehouseStoragesVisualSystem::Subscribe() {
    OnAdded(_warehouses, [this] { _isOutdated = true; });
}

void WarehouseStoragesVisualSystem::Initialize() {
    // The callback holds this, so the subscription is kept in _coins and dropped in TearDown.
    _coins = _wallet.AddResourceChanged(GameResourceId::SoftCurrency, [this](auto&&...) { _isOutdated = true; });
}

void WarehouseStoragesVisualSystem::Execute() {
    // The flag stays up while the interval runs, so a change in between is shown late but not
    // lost.
    if (!_isOutdated || !_look.HasPassed()) return;
    // Lowered before the checks below, so a missing warehouse or view is logged once for each
    // change and not at every look.
    _isOutdated = false;
    const Entity* warehouse = _warehouses.First();
    if (!warehouse) return Log::Error("There is no warehouse in scene");
    const auto view = VisualContext::FirstOrDefaultView<VWarehouseStoragesView>(*warehouse);
    if (!view) return Log::Error("There is no {0} on {1}", "VWarehouseStoragesView", *warehouse);

    int capacity = 0;
    for (const Entity& bay : warehouse->GetValue<CChildStorages>()) capacity += bay.GetValue<CWeightCapacity>();
    // The second number is what could be added to the open room, not the total.
    view->UpdateView(capacity, GetAffordableCapacity(*warehouse, capacity));
}

// On the first island, until the tutorial is over, a new warehouse marks room for 100 in all as within reach, whatever
// the player can pay.
int WarehouseStoragesVisualSystem::GetAffordableCapacity(const Entity& warehouse, int capacity) const {
    constexpr int shownToNewPlayers = 100;
    if (_core.CurMissionNumber() == 1 && warehouse.GetValue<CLevelWarehouseCapacity>() == 1 &&
        !_tags.Has(GameTags::TutorialCompleted))
        return std::max(0, shownToNewPlayers - capacity);
    // At level 3 with 2 upgrades within reach, this is the room of level 5 less what is open now.
    const int level = warehouse.GetValue<CLevelWarehouseCapacity>() + _upgrades.GetAvailableUpgradeCount(warehouse);
    return GetWarehouseCapacity(*GetBuildingSlotDef(warehouse), level) - capacity;
}

} // namespace Client
