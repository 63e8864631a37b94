/*
 * Steps the items of a belt through their trip and puts the ones that are blocked on hold. Before
 * loading, on the way and at the end it asks the controller, and a no leads to Pause, which
 * remembers the interrupted state. StatePause asks the question that fits that state again, and
 * GoOn puts the state back before the trip continues.
 */
#include "buildings/transport/conveyor_transport_system.h"

#include "buildings/model/building_components.h"
#include "buildings/transport/conveyor_transport_controller.h"
#include "ecs/components/timer.h"

namespace Client {

ConveyorTransportSystem::ConveyorTransportSystem(GameContext& game, ConveyorTransportController& belts)
    : TransportSystem(game.AllOf<CTransporter, CTransporterState, COpened, CConveyorTransporter>(), belts),
      _belts(belts) {}

void ConveyorTransportSystem::ArriveToLoad(Entity& item) {
    if (_belts.CanLoad(item))
        TransportSystem::ArriveToLoad(item);
    else
        Pause(item);
}

// Chooses an output at once, which also frees the inputs for the next item.
void ConveyorTransportSystem::StateLoadResources(Entity& item) { _belts.SetTargetToMove(item); }

void ConveyorTransportSystem::StateMovingToUnload(Entity& item) {
    if (!_belts.CanMoveToUnload(item)) {
        // Time spent standing must not count as distance from the start, so the cooldown is held
        // as well.
        item.Add<CTimerPaused>();
        return Pause(item);
    }
    if (!item.Has<CMovablePathCompleted>()) return;
    if (_belts.CanUnloadAndSetTarget(item))
        ArriveToUnload(item);
    else
        Pause(item);
}

// It stays there until it is needed again.
void ConveyorTransportSystem::StateUnloadResources(Entity& item) {
    _belts.ReleaseTarget(item);
    item.Set<CTransporterState>(TransporterState::Idle);
}

void ConveyorTransportSystem::StatePause(Entity& item) {
    if (item.GetValue<CTransporterPausedState>() == TransporterState::MovingToLoad) {
        if (!_belts.CanLoad(item)) return;
        // First back to the old state: ArriveToLoad may pause again, and Pause would then remember
        // Pause itself.
        GoOn(item);
        ArriveToLoad(item);
    } else if (!item.Has<CMovablePathCompleted>()) {
        // Stopped on the way, it just resumes the path it had.
        if (_belts.CanMoveToUnload(item)) GoOn(item);
    } else if (_belts.CanUnloadAndSetTarget(item)) {
        GoOn(item);
        ArriveToUnload(item);
    }
}

void ConveyorTransportSystem::Pause(Entity& item) {
    // Has to be read before the state is overwritten below.
    item.Set<CTransporterPausedState>(item.GetValue<CTransporterState>());
    item.Add<CMovablePause>();
    item.Set<CTransporterState>(TransporterState::Pause);
}

void ConveyorTransportSystem::GoOn(Entity& item) {
    item.Set<CTransporterState>(item.GetValue<CTransporterPausedState>());
    item.Remove<CTransporterPausedState>();
    item.Remove<CMovablePause>();
    item.Remove<CTimerPaused>();
}

} // namespace Client
