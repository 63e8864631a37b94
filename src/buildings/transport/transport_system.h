#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Client {

class SunBoatTransportController;
class TransportController;
class WarehouseTradeController;
class WheelTransportController;

// Drives the open vehicles of one kind through their states: choose a storage, go there, load or unload, choose again.
// The controller of the kind makes the choices.
class TransportSystem : public System {
public:
    void Initialize() override;
    void Execute() override;

protected:
    TransportSystem(Group& vehicles, TransportController& controller) : _vehicles(vehicles), _controller(controller) {}

    virtual void StateLoadResources(Entity& vehicle);
    virtual void StateMovingToUnload(Entity& vehicle);
    virtual void StateUnloadResources(Entity& vehicle);
    virtual void StatePause(Entity& vehicle);

    // It has reached its target.
    virtual void ArriveToLoad(Entity& vehicle);
    void ArriveToUnload(Entity& vehicle);

private:
    void StateMovingToIdle(Entity& vehicle);
    void StateMovingToLoad(Entity& vehicle);

    Group& _vehicles;
    TransportController& _controller;
};

// Boats.
class SunBoatTransportSystem : public TransportSystem {
public:
    SunBoatTransportSystem(GameContext& game, SunBoatTransportController& controller);
};

// Carts.
class WheelTransportSystem : public TransportSystem {
public:
    WheelTransportSystem(GameContext& game, WheelTransportController& controller);
};

// The gantry.
class WarehouseTransportSystem : public TransportSystem {
public:
    WarehouseTransportSystem(GameContext& game, WarehouseTradeController& controller);
};

} // namespace Client
