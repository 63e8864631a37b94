/*
 * Changes the entities of the works directly: fills a storage, sets a timer, switches a trap's
 * state, pauses a vehicle. Each action looks its entity up by number or id when it runs, checks
 * what it found, and only then writes components. What is not found is logged and the step ends
 * normally, while a type or state that an action does not handle throws.
 */
#include "guides/actions/works_actions.h"

#include "base/tasks/waits.h"
#include "buildings/model/building_components.h"
#include "buildings/model/building_queries.h"
#include "buildings/model/child_components.h"
#include "buildings/sectors/gathering_points.h"
#include "data/definitions/db_context.h"
#include "ecs/components/timer.h"
#include "guides/actions/finding.h"

namespace Client {

// Logs a missing trap itself, so callers only have to test for null and must not log again.
static Entity* FindTrap(GameContext& game, int globalIndex) {
    Entity* trap = FindEntity<CGPoint, CGPointGlobalIndex>(game, globalIndex);
    if (!trap) Log::Error("Can't find Entity for gathering point with index: {0}", globalIndex);
    return trap;
}

Task<> AddResourceToStorageAction::ExecuteAsync(Container& mission, CancellationToken) const {
    constexpr int mostUnits = 1000;
    const auto* resource = mission.Get<const IDbContext>().TryGet<ProductionResourceDefinition>(_resourceId);
    if (!resource) co_return Log::Error("Cannot find resource id={0}", _resourceId);
    // All checks come before the first change, so a refused amount leaves the storage as it was.
    // 1000 still passes, 1001 does not.
    if (_amount < 1) co_return Log::Error("Resource amount=0 for adding to {0}/#{1}", _warehouseId, _storageIndex);
    if (_amount > mostUnits)
        co_return Log::Error("Too big amount ({0}) for adding {1}/#{2}", _amount, _warehouseId, _storageIndex);

    const Entity* building = GetSlot(mission.Get<GameContext>(), _warehouseId);
    if (!building) co_return Log::Error("Cannot find warehouse building {0}", _warehouseId);
    // Storages count from 0 in the order of CChildStorages: for index 2 the first two are passed
    // over and the third is filled. A negative index, or one past the end, matches none and
    // reaches the error below.
    for (int index = 0; Entity & storage : building->GetValue<CChildStorages>()) {
        if (index++ != _storageIndex) continue;
        const auto stored = storage.Change<CStoredResources>();
        // Each unit is an entry of its own: an amount of 5 appends the same definition pointer
        // five times, after what is stored already.
        stored->Value.insert(stored->Value.end(), _amount, resource);
        co_return;
    }
    Log::Error("Cannot find storage #{0} in building {1}", _storageIndex, _warehouseId);
}

Task<> ChangeTimerAction::ExecuteAsync(Container& mission, CancellationToken) const {
    const Entity* entity = nullptr;
    switch (_type) {
    case TargetObjectTypes::Gatherer:
        entity = FindEntity<CGatherer, CChildIndex>(mission.Get<GameContext>(), _index);
        if (!entity) Log::Error("Can't find Entity for gatherer with index: {0}", _index);
        break;
    case TargetObjectTypes::GPoint: entity = FindTrap(mission.Get<GameContext>(), _index); break;
    // Thrown before any timer is touched.
    default: throw OutOfRangeError(Text::Format("There is no action for type:{0}", Enums::Name(_type)));
    }
    // Null means that no entity was found, which is logged by now, or that it has no timer. Either
    // way nothing is changed.
    if (CTimer* timer = entity ? entity->Get<CTimer>() : nullptr) {
        timer->Current = _currentValue;
        timer->Max = _maxValue;
    }
    return {};
}

Task<> ChangeTrapStateAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    Entity* found = FindTrap(mission.Get<GameContext>(), _globalIndex);
    if (!found) co_return;
    // The trap may be gone after the next frame, when a plain pointer would dangle. The weak
    // reference can be tested again, and a trap that has vanished ends the step quietly.
    const EntityWeakRef trap = *found;
    co_await NextFrame(token);
    if (!trap) co_return;

    switch (_state) {
    case GPointState::Full: GPointStateController::EndFishing(*trap); break;
    case GPointState::Gathering: GPointStateController::BeginGathering(nullptr, *trap); break;
    case GPointState::Fishing: GPointStateController::BeginFishing(*trap); break;
    default: throw OutOfRangeError(Text::Format("A trap cannot be made {0}", Enums::Name(_state)));
    }
    co_await NextFrame(token);
}

Task<> PauseTransporterAction::ExecuteAsync(Container& mission, CancellationToken) const {
    Entity* vehicle = FindEntity<CTransporter, CChildId>(mission.Get<GameContext>(), _entityId);
    // A vehicle without COpened is treated like one that does not exist.
    if (!vehicle || !vehicle->Has<COpened>()) co_return Log::Error("No logic entity for entityId {0}", _entityId);
    vehicle->SetFlag<CMovablePause>(_isPause);
    // A paused vehicle has no CTransporterState at all, and `nextState` is not read. It counts
    // only when the vehicle is let go.
    if (_isPause)
        vehicle->Remove<CTransporterState>();
    else
        vehicle->Set<CTransporterState>(_nextState);
}

} // namespace Client
