/*
 * Moves each vehicle of a group on by at most one state step per Execute, and asks the controller
 * for the next storage. On the usual round a vehicle drives to a source, loads, lets the source
 * go, drives to an output, unloads and chooses again. The progress is kept in components of the
 * vehicle: CTransporterState picks the handler, CMovablePathCompleted reports the arrival, and
 * CWaitForTransfer holds the vehicle back while goods move.
 */
#include "buildings/transport/transport_system.h"

#include "buildings/model/building_components.h"
#include "buildings/transport/vehicle_controllers.h"
#include "ecs/components/timer.h"

namespace Client {

void TransportSystem::Initialize() {
    for (Entity& vehicle : _vehicles) _controller.Resume(vehicle);
}

void TransportSystem::Execute() {
    for (Entity& vehicle : _vehicles) {
        // LoadResources and UnloadResources are set as soon as a transfer begins, so this skip
        // keeps their handlers from running before it has ended.
        if (vehicle.Has<CWaitForTransfer>()) continue;
        switch (vehicle.GetValue<CTransporterState>()) {
        case TransporterState::Idle: _controller.SetTargetToMove(vehicle); break;
        case TransporterState::MovingToIdle: StateMovingToIdle(vehicle); break;
        case TransporterState::MovingToLoad: StateMovingToLoad(vehicle); break;
        case TransporterState::LoadResources: StateLoadResources(vehicle); break;
        case TransporterState::MovingToUnload: StateMovingToUnload(vehicle); break;
        case TransporterState::UnloadResources: StateUnloadResources(vehicle); break;
        case TransporterState::Pause: StatePause(vehicle); break;
        }
    }
}

// Work that comes up on the way home is taken at once.
void TransportSystem::StateMovingToIdle(Entity& vehicle) {
    if (!vehicle.Has<CMovablePathCompleted>()) return _controller.SetTargetToMove(vehicle);
    // The arrival mark must not outlast the trip, or the next one could count as finished at its
    // start.
    vehicle.Remove<CMovablePathCompleted>();
    vehicle.Remove<CTimer>();
    vehicle.Set<CTransporterState>(TransporterState::Idle);
}

void TransportSystem::StateMovingToLoad(Entity& vehicle) {
    const Entity* target = TransportController::GetTarget(vehicle);
    // A target can vanish or become blocked under way, so this is asked in each frame, and before
    // an arrival counts.
    if (!target || target->Has<CBlockedForTransporters>()) {
        vehicle.Remove<CTimer>();
        _controller.SetTargetToMove(vehicle);
    } else if (vehicle.Has<CMovablePathCompleted>()) {
        ArriveToLoad(vehicle);
    }
}

// It lets the storage go in one frame, and leaves in the next.
void TransportSystem::StateLoadResources(Entity& vehicle) {
    // ReleaseTarget ends the reservation and with it CTargetStorageId, so the next frame takes the
    // other branch.
    if (vehicle.Has<CTargetStorageId>())
        _controller.ReleaseTarget(vehicle);
    else
        _controller.SetTargetToMove(vehicle);
}

void TransportSystem::StateMovingToUnload(Entity& vehicle) {
    if (vehicle.Has<CMovablePathCompleted>()) ArriveToUnload(vehicle);
}

void TransportSystem::StateUnloadResources(Entity& vehicle) { _controller.SetTargetToMove(vehicle); }

// Only the items of a belt have something to wait for.
void TransportSystem::StatePause(Entity& vehicle) { _controller.SetTargetToMove(vehicle); }

// If it went home while another has its turn, the cart with the longer way would never bring anything.
void TransportSystem::ArriveToLoad(Entity& vehicle) {
    // The arrival mark stays while it waits, which brings StateMovingToLoad back here in the next
    // frame.
    if (_controller.WaitsForItsTurn(vehicle)) return;
    vehicle.Remove<CMovablePathCompleted>();
    Entity* target = TransportController::GetTarget(vehicle);
    // The state changes only once loading has begun; a refused load leads to a new choice instead.
    if (!target || !_controller.TryLoad(vehicle, *target)) return _controller.SetTargetToMove(vehicle);
    vehicle.Set<CTransporterState>(TransporterState::LoadResources);
}

void TransportSystem::ArriveToUnload(Entity& vehicle) {
    vehicle.Remove<CMovablePathCompleted>();
    Entity* target = TransportController::GetTarget(vehicle);
    // The target is not checked on the way to unload, so a lost one is noticed only here.
    if (!target) return _controller.SetTargetToMove(vehicle);
    _controller.Unload(vehicle, *target);
    vehicle.Set<CTransporterState>(TransporterState::UnloadResources);
}

SunBoatTransportSystem::SunBoatTransportSystem(GameContext& game, SunBoatTransportController& controller)
    : TransportSystem(game.AllOf<CTransporter, CTransporterState, COpened, CSunBoat>(), controller) {}

WheelTransportSystem::WheelTransportSystem(GameContext& game, WheelTransportController& controller)
    : TransportSystem(game.AllOf<CTransporter, CTransporterState, COpened, CWheelTransport>(), controller) {}

WarehouseTransportSystem::WarehouseTransportSystem(GameContext& game, WarehouseTradeController& controller)
    : TransportSystem(
          game.AllOf<CTransporter, CTransporterState, COpened, CTransportActiveWhenOrderPresent>(), controller) {}

} // namespace Client
