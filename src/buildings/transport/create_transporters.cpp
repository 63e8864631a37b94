/*
 * Builds the vehicles of a carrier, one for each count step, and puts back the trips that were
 * saved. A vehicle first gets its owner, index, times and kind from the definition, then its trip
 * from a record, and last either the open mark or a price. The index ties together step, vehicle
 * and record. Where no record applies, a default one goes the same way, so new and restored
 * vehicles share one path.
 */
#include "buildings/transport/create_transporters.h"

#include "buildings/model/buildings_storage.h"
#include "buildings/model/children.h"
#include "buildings/model/saved_units.h"
#include "economy/finance/prices/resource_prices.h"
#include "game/world/settings/client_config.h"

#include <algorithm>

namespace Client {

namespace {

Entity& CreateTransporter(GameContext& game, Entity& carrier, int index, const PlayGameConfig& kinds) {
    const MissionSlotDefinition& slot = *GetBuildingSlotDef(carrier);
    const BuildingDefinition& definition = *slot.Building();
    Entity& vehicle = game.CreateEntity();
    vehicle.Add<CTransporter>();
    vehicle.Set<COwner>(carrier);
    vehicle.Set<CChildIndex>(index);
    vehicle.Set<CChildId>(ChildIdOf(carrier, index));
    vehicle.Set<CLoadTime>(definition.LoadTimePerUnit);
    vehicle.Set<CUnloadTime>(definition.UnloadTimePerUnit);
    // Without this component an item starts no countdown when it leaves the start, so it is left
    // out when there is no cooldown.
    if (definition.CooldownSec > 0) vehicle.Set<CTransportCooldownSec>(definition.CooldownSec);

    vehicle.SetFlag<CSunBoat>(slot.SlotId == kinds.BoatsSlotId);
    // The kind decides later which group of systems picks the vehicle up, as the belts do with the
    // flag below.
    vehicle.SetFlag<CWheelTransport>(std::ranges::count(kinds.WheelTransportIds, slot.SlotId) > 0);
    vehicle.SetFlag<CConveyorTransporter>(definition.Type == BuildingType::Conveyor);
    return vehicle;
}

// Not its countdown: that showed a transfer, which begins anew, or it would stand still and keep a belt from loading.
void RestoreTrip(Entity& vehicle, const TransporterData& saved, const IDbContext& configs) {
    vehicle.Set<CTransporterState>(saved.State);
    vehicle.SetFlag<CMovablePathCompleted>(saved.PathCompleted);
    // Set only when there was one: even an empty order list would keep the vehicle from loading
    // anything.
    if (saved.OrderList) vehicle.Set<COrderList>(RestoreUnits(*saved.OrderList, configs));
    vehicle.Set<CStoredResources>(RestoreUnits(saved.Resources, configs));
    // Only an id, which is looked up among the storages the vehicle is connected to when the trip
    // goes on.
    vehicle.Set<CTargetStorageId>(saved.TargetStorageId);
    vehicle.Set<CMovableLogicPosition>(saved.CurrPosition);
    vehicle.Set<CMovableTargetPos>(saved.TargetPosition);
    vehicle.Set<CMovableTargetRotY>(saved.RotationY);
    vehicle.Set<CTransporterPausedState>(saved.PausedState);
    // The remembered state and the halt belong together, so one is derived from the other.
    vehicle.SetFlag<CMovablePause>(saved.PausedState.has_value());
}

} // namespace

void CreateTransporters(GameContext& game, Entity& carrier, const BuildingStorage* saved, const IDbContext& configs,
    const PlayGameConfig& kinds, int missionNumber) {
    const MissionSlotDefinition& slot = *GetBuildingSlotDef(carrier);
    const auto& steps = slot.Building()->TransportersCountSteps;
    if (steps.empty()) throw InvalidOperationError("Can't create child transporters - definition is incorrect");

    std::vector<Entity*> vehicles;
    for (int index = 0; index < std::ssize(steps); ++index) {
        Entity& vehicle = CreateTransporter(game, carrier, index, kinds);
        // From mission 2 on, a boat with index 0 is given even at a price, while the one with
        // index 1 still has to be bought.
        const bool isGiven =
            steps[index].PriceValue == 0 || (vehicle.Has<CSunBoat>() && index == 0 && missionNumber >= 2);

        TransporterData record;
        // Records count up to the upgrade limit of the slot. With a limit of 2, those of 0 and 1
        // are used, and that of 3 only if the vehicle is given.
        if (saved && (isGiven || index < slot.MaxUpgradedIncomeLevel)) {
            // Looked up by index, not by position, so a record may be absent; then the default one
            // stays.
            const auto found = std::ranges::find(saved->Transports, index, &TransporterData::Index);
            if (found != saved->Transports.end()) record = *found;
        }
        RestoreTrip(vehicle, record, configs);
        // Either open or for sale, never both.
        if (isGiven || record.Opened)
            vehicle.Add<COpened>();
        else
            vehicle.Set<CPurchasePrice>(GameResourcePrice::Soft(steps[index].PriceValue.ToDouble()));
        vehicles.push_back(&vehicle);
    }
    // Attached in one go after the loop, in the order of the steps.
    SetEntitiesChildren<CChildTransporters>(carrier, vehicles);
}

} // namespace Client
