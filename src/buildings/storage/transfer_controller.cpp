/*
 * Chooses units by weight, free room and the order list of the receiver, and moves none of them
 * itself. A batch is only a plan: the units stay in the source until the transfer system takes
 * them out one by one. Units are compared by their definition, so two of the same good are
 * interchangeable.
 */
#include "buildings/storage/transfer_controller.h"

#include "buildings/model/transporter_components.h"
#include "buildings/model/weights.h"
#include "core/collections.h"
#include "ecs/components/timer.h"

#include <algorithm>

namespace Client {

bool RemoveUnit(Units& units, const ProductionResourceDefinition* good) {
    const auto found = std::ranges::find(units, good);
    if (found == units.end()) return false;
    units.erase(found);
    return true;
}

bool TransferController::HasResToTransfer(const Entity& to, const Entity& from) {
    const Units& units = from.GetValue<CStoredResources>();
    // An empty source counts as no room, which settles the answer without weighing the receiver.
    const int room = units.empty() ? 0 : CalcFreeWeight(to);
    const COrderList* order = to.Get<COrderList>();
    return room > 0 && std::ranges::any_of(units, [&](const ProductionResourceDefinition* unit) {
        return unit->Weight <= room && (!order || std::ranges::find(order->Value, unit) != order->Value.end());
    });
}

Units TransferController::GetTransferResList(const Entity& to, const Entity& from, std::optional<int> maxWeight) {
    int room = CalcFreeWeight(to);
    if (maxWeight) room = std::min(room, *maxWeight);
    if (room < 1) return {};

    const Units& units = from.GetValue<CStoredResources>();
    Units batch = to.Has<COrderList>() ? Intersect(to.GetValue<COrderList>(), units) : units;
    StableSort(batch, &ProductionResourceDefinition::Weight);
    // With room for 10 and weights 3, 4 and 5, the batch is 3 and 4: the 3 left are too few for 5.
    // The first that does not fit ends it, as none after it is lighter.
    std::size_t count = 0;
    while (count < batch.size() && batch[count]->Weight <= room) room -= batch[count++]->Weight;
    batch.resize(count);
    return batch;
}

bool TransferController::TryUpdateTransferResListAndTimer(Entity& transfer) {
    const CTransferParams params = transfer.GetExisting<CTransferParams>();
    Entity& to = *params.ToEntity;
    Entity& from = *params.FromEntity;
    Units batch = GetTransferResList(to, from, params.MaxWeight);
    if (batch.empty()) return false;

    const auto weight = static_cast<float>(CalcTotalWeight(batch));
    transfer.Set<CTransferResList>(std::move(batch));
    // The countdown belongs to the vehicle, whichever end it is: a weight of 6 at 2 per second
    // shows 3 seconds.
    if (params.WeightPerSec > 0) AddTimer(to.Has<CTransporter>() ? to : from, weight / params.WeightPerSec);
    return true;
}

Units TransferController::Intersect(const Units& a, Units b) {
    Units both;
    for (const ProductionResourceDefinition* unit : a) {
        // Each match uses up one unit of the copy, so duplicates count only as often as both lists
        // have them.
        if (RemoveUnit(b, unit)) both.push_back(unit);
    }
    return both;
}

} // namespace Client
