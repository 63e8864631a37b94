/*
 * Gives the rules by which the items of one belt keep their distance and take turns, by looking at
 * the state, load and countdown of all its items. The start is guarded by a cooldown and by
 * reserving all inputs at once, the end by holding everybody while one item stands there. Outputs
 * are not reserved, so the target is chosen anew at the end. The private overrides fit these rules
 * into the trips of the base class.
 */
#include "buildings/transport/conveyor_transport_controller.h"

#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/sector_components.h"
#include "buildings/model/weights.h"
#include "ecs/components/timer.h"

#include <algorithm>

namespace Client {

static const EntityList& ItemsOfBelt(const Entity& item) {
    return item.GetValue<COwner>()->GetValue<CChildTransporters>();
}

bool ConveyorTransportController::CanLoad(const Entity& item) {
    const float cooldown = item.GetValue<CTransportCooldownSec>();
    // The item itself is among those checked, and does not block itself while it is empty and idle
    // or on its way to load.
    return std::ranges::none_of(ItemsOfBelt(item), [&](const Entity& other) {
        const TransporterState state = other.GetValue<CTransporterState>();
        if (state == TransporterState::Idle || state == TransporterState::MovingToIdle)
            return !other.GetValue<CStoredResources>().empty(); // it stands at the start, and has not found room yet
        // With a cooldown of 4 seconds, an item that set out 3 seconds ago still blocks the start.
        // One that was stopped on its way counts too, as its countdown is held while it stands.
        const CTimer* timer = other.Get<CTimer>();
        return (state == TransporterState::MovingToUnload || state == TransporterState::Pause) && timer &&
               timer->TimePast() < cooldown;
    });
}

bool ConveyorTransportController::CanMoveToUnload(const Entity& item) {
    return std::ranges::none_of(ItemsOfBelt(item), [](const Entity& other) {
        // Its load does not tell where it waits: after a restart, one at the start may have half of it.
        const bool waitsAtEnd = other.GetValue<CTransporterPausedState>() == TransporterState::MovingToUnload &&
                                other.Has<CMovablePathCompleted>();
        // One item at the end stops all that are still under way, so they keep their order and
        // their gaps.
        return waitsAtEnd || other.GetValue<CTransporterState>() == TransporterState::UnloadResources;
    });
}

bool ConveyorTransportController::CanUnloadAndSetTarget(Entity& item) {
    if (item.GetValue<CTransporterState>() == TransporterState::MovingToUnload && item.Has<CTimer>()) return false;
    const Entity* emptiest = nullptr;
    for (const Entity& output : item.GetValue<CSourcesOutput>()) {
        // Of outputs with equal room the first one wins.
        if (output.Has<COpened>() && (!emptiest || CalcFreeWeight(output) > CalcFreeWeight(*emptiest)))
            emptiest = &output;
    }
    // The load is not split: a load of 6 waits when two outputs have room for 4 and 5, though
    // together they could take it.
    if (!emptiest || CalcFreeWeight(*emptiest) < CalcTotalWeight(item.GetValue<CStoredResources>())) return false;
    item.Set<CTargetStorageId>(emptiest->GetValue<CChildId>());
    return true;
}

// When the belt stands, an item that waited at the start would keep the inputs from the other belts for good.
Entity* ConveyorTransportController::FindStorage(const Entity& item) const {
    Entity* storage = TransportController::FindStorage(item);
    // Only an empty item is held back, since one with a load has no more need of the start.
    return storage && item.GetValue<CStoredResources>().empty() && !CanLoad(item) ? nullptr : storage;
}

void ConveyorTransportController::SetReserved(const Entity& item, Entity& storage, bool isReserved) const {
    const EntityList& inputs = item.GetValue<CSourcesInput>();
    // For an output this does nothing. For any input all of them are marked, whichever one the
    // item loads from, because they share one start.
    if (!inputs.Contains(storage)) return;
    for (Entity& input : inputs) input.SetFlag<CReservedForLoad>(isReserved);
}

bool ConveyorTransportController::MoveTo(Entity& item, Vec3 place) {
    const TransporterState state = item.GetValue<CTransporterState>();
    // SetOut has set the new state before it calls this, so it tells which kind of trip begins.
    if (state == TransporterState::MovingToUnload && item.Has<CTransportCooldownSec>())
        AddTimer(item, item.GetValue<CTransportCooldownSec>()); // keeps the next one at a distance

    const bool toStart = state == TransporterState::MovingToLoad;
    // Also clears the flag for the other trips, on which the item has to travel visibly along the
    // belt.
    item.SetFlag<CMovableNeedTeleport>(toStart);
    // The start is the item's own parking place, not that of the storage it loads from.
    return TransportController::MoveTo(item, toStart ? item.GetValue<CParkingInPos>() : place);
}

} // namespace Client
