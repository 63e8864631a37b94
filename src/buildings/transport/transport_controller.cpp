/*
 * Plans the trips of vehicles: picks a storage, reserves it, sends the vehicle there and starts
 * the transfer on arrival. An empty vehicle looks for an input, a loaded one for an output. The
 * target is kept on the vehicle as an id, and its reservation on the storage as a flag, so the two
 * have to be set and released together. Derived controllers change single steps, such as the
 * search, the reservation or the movement, and the order of the steps stays here.
 */
#include "buildings/transport/transport_controller.h"

#include "base/log.h"
#include "buildings/model/building_components.h"
#include "buildings/model/child_components.h"
#include "buildings/model/weights.h"
#include "buildings/movement/movable_controller.h"
#include "buildings/storage/transfer_controller.h"
#include "core/types/enums.h"

namespace Client {

namespace {

bool IsInputOf(const Entity& vehicle, const Entity& storage) {
    return vehicle.GetValue<CSourcesInput>().Contains(storage);
}

// Reservation keeps two vehicles from heading for the same output.
bool TakesDeliveries(const Entity& output) { return output.Has<COpened>() && !output.Has<CReservedForUnload>(); }

// Of those that fit, the one with the highest score; of equals, the first.
template <class Fits, class Score> Entity* BestStorage(const EntityList& storages, Fits fits, Score scoreOf) {
    Entity* best = nullptr;
    int bestScore = 0;
    for (Entity& storage : storages) {
        if (!fits(storage)) continue;
        // The test for no best yet lets a storage win with a score of 0.
        if (const int score = scoreOf(storage); !best || score > bestScore) {
            best = &storage;
            bestScore = score;
        }
    }
    return best;
}

} // namespace

void TransportController::SetTargetToMove(Entity& vehicle) {
    // Before the search, or the vehicle's own reservation would hide the storage from it.
    ReleaseTarget(vehicle);
    // After a failed search for a path it waits, by now without a target.
    if (vehicle.Has<CPathRetryTimer>()) return;
    Entity* storage = FindStorage(vehicle);
    const TransporterState state = vehicle.GetValue<CTransporterState>();
    // An idle vehicle without work stays where it is, and one on its way home keeps going. From
    // any other state it is sent home.
    if (storage || (state != TransporterState::Idle && state != TransporterState::MovingToIdle))
        SetOut(vehicle, storage);
}

void TransportController::Resume(Entity& vehicle) {
    using enum TransporterState;
    const TransporterState state = vehicle.GetValue<CTransporterState>();
    // A pause counts as part of the trip only on a belt. Other vehicles that were paused choose
    // again.
    const bool isOnTrip =
        state != Idle && state != MovingToIdle && (state != Pause || vehicle.Has<CConveyorTransporter>());
    // Read before the id is removed below.
    Entity* target = isOnTrip ? GetTarget(vehicle) : nullptr;

    // What made the item of a belt wait stops it again.
    vehicle.Remove<CTransporterPausedState>();
    vehicle.Remove<CMovablePause>();
    // SetOut sets it again, together with the reservation, once there is a path.
    vehicle.Remove<CTargetStorageId>();
    if (target || state == MovingToIdle) return SetOut(vehicle, target);

    // One that had just finished loading has no target either.
    if (state != Idle && state != LoadResources)
        Log::Warning("[Transport] {0} cannot go on with {1}, and chooses again", vehicle.GetValue<CChildId>(),
            Enums::Name(state));
    vehicle.Set<CTransporterState>(Idle);
}

// For home, without a storage.
void TransportController::SetOut(Entity& vehicle, Entity* storage) {
    using enum TransporterState;
    const TransporterState state = !storage                       ? MovingToIdle
                                   : IsInputOf(vehicle, *storage) ? MovingToLoad
                                                                  : MovingToUnload;
    // Loading happens at the storage's in place and unloading at its out place. The way home leads
    // to the vehicle's own in place.
    const Vec3 place = state == MovingToUnload ? storage->GetValue<CParkingOutPos>()
                                               : (storage ? *storage : vehicle).GetValue<CParkingInPos>();
    // The mark of the last arrival must be gone, or the new trip would count as finished at once.
    vehicle.Remove<CMovablePathCompleted>();
    // Before MoveTo, because the override for belts reads the state.
    vehicle.Set<CTransporterState>(state);
    // Without a path nothing has been reserved yet, so Idle is all there is to restore.
    if (!MoveTo(vehicle, place)) return vehicle.Set<CTransporterState>(Idle);
    if (!storage) return;
    vehicle.Set<CTargetStorageId>(storage->GetValue<CChildId>());
    SetReserved(vehicle, *storage, true);
}

bool TransportController::MoveTo(Entity& vehicle, Vec3 place) { return _movables.TrySetPath(vehicle, place); }

Entity* TransportController::GetTarget(const Entity& vehicle) {
    const CTargetStorageId* id = vehicle.Get<CTargetStorageId>();
    if (!id) return nullptr;
    for (const EntityList* storages : {&vehicle.GetValue<CSourcesInput>(), &vehicle.GetValue<CSourcesOutput>()}) {
        for (Entity& storage : *storages) {
            // An id that matches none of the connected storages gives null, as having no id does.
            if (storage.GetValue<CChildId>() == id->Value) return &storage;
        }
    }
    return nullptr;
}

void TransportController::ReleaseTarget(Entity& vehicle) const {
    // The flag goes first, because the id is needed to find the storage.
    if (Entity* target = GetTarget(vehicle)) SetReserved(vehicle, *target, false);
    vehicle.Remove<CTargetStorageId>();
}

// Loading and unloading have flags of their own, so one vehicle may fetch from a storage while
// another delivers to it.
void TransportController::SetReserved(const Entity& vehicle, Entity& storage, bool isReserved) const {
    if (IsInputOf(vehicle, storage))
        storage.SetFlag<CReservedForLoad>(isReserved);
    else
        storage.SetFlag<CReservedForUnload>(isReserved);
}

Entity* TransportController::FindStorage(const Entity& vehicle) const {
    return vehicle.GetValue<CStoredResources>().empty() ? GetInputStorage(vehicle) : GetOutputStorage(vehicle);
}

Entity* TransportController::GetInputStorage(const Entity& vehicle) const {
    const auto gives = [&](const Entity& input) {
        return !input.Has<CReservedForLoad>() && !input.Has<CBlockedForTransporters>() &&
               TransferController::HasResToTransfer(vehicle, input);
    };
    const auto stock = [](const Entity& input) { return CalcTotalWeight(input.GetValue<CStoredResources>()); };
    // The fullest by weight, whether or not all of it would fit into the vehicle.
    Entity* fullest = BestStorage(vehicle.GetValue<CSourcesInput>(), gives, stock);
    // MayLoad is asked only when there is something to load.
    return fullest && MayLoad(vehicle) ? fullest : nullptr;
}

Entity* TransportController::GetOutputStorage(const Entity& vehicle) const {
    const auto takes = [&](const Entity& output) { return CanDeliver(vehicle, output); };
    return BestStorage(vehicle.GetValue<CSourcesOutput>(), takes, CalcFreeWeight);
}

bool TransportController::CanDeliver(const Entity& vehicle, const Entity& output) {
    return TakesDeliveries(output) && TransferController::HasResToTransfer(output, vehicle);
}

int TransportController::GetMaxOutputWeight(const Entity& vehicle) {
    int room = 0;
    for (const Entity& output : vehicle.GetValue<CSourcesOutput>()) {
        // An overfull output counts as 0. Otherwise one at -3 would cut the room of 5 in another
        // down to 2.
        if (TakesDeliveries(output)) room += std::max(0, CalcFreeWeight(output));
    }
    return room;
}

bool TransportController::WaitsForItsTurn(const Entity& vehicle) const {
    // Unlike TakesDeliveries this ignores reservations: a reserved output with room still gives a
    // reason to wait.
    const auto hasRoom = [](const Entity& output) { return output.Has<COpened>() && CalcFreeWeight(output) > 0; };
    return !MayLoad(vehicle) && std::ranges::any_of(vehicle.GetValue<CSourcesOutput>(), hasRoom);
}

bool TransportController::TryLoad(Entity& vehicle, Entity& storage) {
    // Asked again on arrival, as things may have changed during the trip.
    if (!MayLoad(vehicle)) return false;
    // One batch only, and no heavier than what the outputs can take now: with 5 free in one and 4
    // in a reserved one, the limit is 5.
    ExecuteTransfer(vehicle,
        {.FromEntity = storage,
            .ToEntity = vehicle,
            .NoUpdateTransferList = true,
            .MaxWeight = GetMaxOutputWeight(vehicle)},
        vehicle.GetValue<CLoadTime>());
    return true;
}

void TransportController::Unload(Entity& vehicle, Entity& storage) {
    // No limit and no single batch here: it goes on with new batches until nothing more fits or
    // the vehicle is empty.
    ExecuteTransfer(vehicle, {.FromEntity = vehicle, .ToEntity = storage}, vehicle.GetValue<CUnloadTime>());
}

void TransportController::ExecuteTransfer(Entity& vehicle, CTransferParams params, float secondsPerWeight) {
    // Half a second per weight becomes a rate of 2. A time of 0 gives the rate 0, which moves the
    // batch at once.
    params.WeightPerSec = secondsPerWeight > 0 ? 1 / secondsPerWeight : 0;
    if (params.ToEntity->Has<COrderList>()) params.OrderListEntityRef = params.ToEntity;
    // After all other values are set, so that a derived controller has the last word.
    AdjustTransfer(params);
    *_game.CreateEntity().Change<CTransferParams>() = params;
    // Stays on the vehicle until the transfer is completed.
    vehicle.Add<CWaitForTransfer>();
}

} // namespace Client
