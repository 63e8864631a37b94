/*
 * Settles by flags on the storages who may deliver to them and who may load there. One system
 * works out the openings anew from all open buildings and takers whenever one of its groups gains
 * a member. The other handles one production building at a time and marks the inputs that carts
 * must leave alone.
 */
#include "buildings/storage/storage_systems.h"

#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/storage_components.h"

namespace Client {

// Tells nobody when nothing changes: the scene celebrates every opening.
static void SetStorageOpened(Entity& storage, bool isOpened) {
    if (storage.Has<COpened>() != isOpened) storage.SetFlag<COpened>(isOpened);
}

StorageOpenStateSystem::StorageOpenStateSystem(GameContext& game)
    : _buildings(game.AllOf<CBuilding, COpened>()),
      _warehouses(game.AllOf<CBuildingWarehouseType, CLevelWarehouseCapacity>()),
      _takers(game.AllOf<CSourcesInput, COpened>()) {}

void StorageOpenStateSystem::Subscribe() {
    for (Group* group : {&_buildings, &_warehouses, &_takers}) OnAdded(*group, [this] { Process(); });
}

void StorageOpenStateSystem::Process() {
    for (const Entity& building : _buildings) {
        const BuildingType type = building.GetValue<CBuildingType>();
        for (Entity& storage : building.GetValue<CChildStorages>()) {
            if (type == BuildingType::Production || type == BuildingType::Trade) SetStorageOpened(storage, true);
            // The only case that can close a storage again: a capacity of 0 shuts it, 1 or more
            // opens it.
            if (type == BuildingType::Warehouse) SetStorageOpened(storage, storage.GetValue<CWeightCapacity>() > 0);
        }
    }
    for (const Entity& taker : _takers) {
        for (Entity& storage : taker.GetValue<CSourcesInput>()) {
            const Entity& owner = *storage.GetValue<COwner>();
            // The warehouse is left out, or a taker would open a storage that the loop above has
            // just closed for its capacity of 0.
            if (owner.Has<COpened>() && owner.GetValue<CBuildingType>() != BuildingType::Warehouse)
                SetStorageOpened(storage, true);
        }
    }
}

StorageAvailabilityForTransportersSystem::StorageAvailabilityForTransportersSystem(GameContext& game)
    : _producers(game.AllOf<CBuildingProdType, CChildStorages, COpened>()) {}

void StorageAvailabilityForTransportersSystem::Subscribe() { OnAdded(_producers, Process); }

void StorageAvailabilityForTransportersSystem::Initialize() {
    // Buildings that are open already at the start need the same marks as those that open later.
    for (Entity& building : _producers) Process(building);
}

void StorageAvailabilityForTransportersSystem::Process(Entity& building) {
    for (Entity& storage : building.GetValue<CSourcesInput>()) {
        // An input that belongs to a sector or another owner without a production type stays free
        // for the carts.
        if (storage.GetValue<COwner>()->Has<CBuildingProdType>()) storage.Add<CBlockedForTransporters>();
    }
}

} // namespace Client
