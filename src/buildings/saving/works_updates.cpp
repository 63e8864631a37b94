#include "buildings/saving/works_updates.h"

#include "buildings/model/buildings_storage.h"
#include "buildings/model/children.h"

#include <algorithm>

namespace Client {

namespace {

void SendHome(TransporterData& vehicle) {
    vehicle.CurrPosition = vehicle.TargetPosition = std::nullopt;
    vehicle.RotationY.reset();
    vehicle.State = TransporterState::Idle;
    vehicle.PausedState.reset();
    vehicle.TargetStorageId.reset();
    if (vehicle.Timer) vehicle.Timer->Current = 0;
    vehicle.PathCompleted = false;
}

} // namespace

Task<> ResetTransportPositionUpdateAction::ExecuteAsync(
    const ResetTransportPositionUpdateActionDef&, CancellationToken) {
    const std::shared_ptr<BuildingsStorage> works = _profile.GetRaw<BuildingsStorage>();
    if (!works) return {};
    for (BuildingStorage& building : works->Buildings) {
        std::ranges::for_each(building.Transports, SendHome);
        for (StorageData& storage : building.Storages) storage.ReservedForLoad = storage.ReservedForUnload = false;
    }
    return {};
}

Task<> OpenOceanPointsUpdateAction::ExecuteAsync(const OpenOceanPointsUpdateActionDef&, CancellationToken) {
    std::vector<Entity*> sectors = _game.AllOf<CBuildingSectorType, COpened>().ToList();
    std::ranges::sort(sectors, {}, [](const Entity* sector) { return sector->GetValue<CBuildingIndex>(); });
    for (const Entity* sector : sectors) {
        std::vector<Entity*> closed;
        for (Entity& trap : sector->GetValue<CSectorGPoints>()) {
            if (!trap.Has<COpened>()) closed.push_back(&trap);
        }
        if (sector == sectors.back()) closed.resize(closed.size() / 2);
        for (Entity* trap : closed) {
            trap->Remove<CPurchasePrice>();
            trap->Add<COpened>();
        }
    }
    return {};
}

} // namespace Client
