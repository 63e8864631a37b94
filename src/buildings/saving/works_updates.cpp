/*
 * Carries out three updates on the player's works. The first two run at startup and change the
 * saved records in place, and do nothing when there are none. The third runs after the scene has
 * loaded, and so works on the entities themselves.
 */
#include "buildings/saving/works_updates.h"

#include "base/text/numbers.h"
#include "buildings/model/buildings_storage.h"
#include "buildings/model/children.h"

#include <algorithm>
#include <cmath>

namespace Client {

namespace {

// Drops all that belongs to a journey. Load, orders and whether the vehicle is opened stay as they
// were.
void SendHome(TransporterData& vehicle) {
    vehicle.CurrPosition = vehicle.TargetPosition = std::nullopt;
    vehicle.RotationY.reset();
    vehicle.State = TransporterState::Idle;
    vehicle.PausedState.reset();
    vehicle.TargetStorageId.reset();
    if (vehicle.Timer) vehicle.Timer->Current = 0;
    vehicle.PathCompleted = false;
}

// Levels count from 1, so only the steps above the first are multiplied. With 1.25 parts, level 4
// gives 3 * 1.25 = 3.75, rounded up to 4, and becomes 5. Level 1 stays 1, and an empty level stays
// empty.
void Split(std::optional<int>& level, double parts) {
    if (level) level = ToInt(1 + std::ceil((*level - 1.) * parts));
}

} // namespace

Task<> ResetTransportPositionUpdateAction::ExecuteAsync(
    const ResetTransportPositionUpdateActionDef&, CancellationToken) {
    const std::shared_ptr<BuildingsStorage> works = _profile.GetRaw<BuildingsStorage>();
    if (!works) return {};
    for (BuildingStorage& building : works->Buildings) {
        std::ranges::for_each(building.Transports, SendHome);
        // The reservations were for the journeys just dropped, and no vehicle would come to
        // release them.
        for (StorageData& storage : building.Storages) storage.ReservedForLoad = storage.ReservedForUnload = false;
    }
    return {};
}

Task<> SplitLevelsUpdateAction::ExecuteAsync(const SplitLevelsUpdateActionDef& action, CancellationToken) {
    const std::shared_ptr<BuildingsStorage> works = _profile.GetRaw<BuildingsStorage>();
    if (!works) return {};
    for (BuildingStorage& building : works->Buildings) {
        const auto slot = std::ranges::find(action.Slots, building.BuildingId, &SlotParamsDefinition::Id);
        if (slot == action.Slots.end()) continue;
        Split(building.TimeLevel, action.Parts);
        Split(building.CapacityLevel, action.Parts);
        Split(building.TransportersSpeedLevel, action.Parts);
        // A sector's two levels rise together. That of a machine's income is bought by itself.
        if ((*slot)->Building->Type == BuildingType::Sector) Split(building.IncomeLevel, action.Parts);
    }
    return {};
}

Task<> OpenOceanPointsUpdateAction::ExecuteAsync(const OpenOceanPointsUpdateActionDef&, CancellationToken) {
    std::vector<Entity*> sectors = _game.AllOf<CBuildingSectorType, COpened>().ToList();
    // By index, so that the last sector is the one with the highest, whatever the order of the
    // group.
    std::ranges::sort(sectors, {}, [](const Entity* sector) { return sector->GetValue<CBuildingIndex>(); });
    for (const Entity* sector : sectors) {
        std::vector<Entity*> closed;
        for (Entity& trap : sector->GetValue<CSectorGPoints>()) {
            if (!trap.Has<COpened>()) closed.push_back(&trap);
        }
        // Rounded down, and the first ones in the sector's order are kept: of 5 closed traps 2 are
        // opened, of a single one none. A sole open sector is also the last, so it gets half.
        if (sector == sectors.back()) closed.resize(closed.size() / 2);
        for (Entity* trap : closed) {
            // An open trap has no price, just as CreateGPoint leaves it. Opening it also lets
            // GathererAutoHireSystem open skiffs to match.
            trap->Remove<CPurchasePrice>();
            trap->Add<COpened>();
        }
    }
    return {};
}

} // namespace Client
