#pragma once

#include "buildings/transport/transport_system.h"

namespace Client {

class ConveyorTransportController;

// Drives the items of belts. They queue: one that cannot load, move on or unload stops where it is, in Pause.
class ConveyorTransportSystem : public TransportSystem {
public:
    ConveyorTransportSystem(GameContext& game, ConveyorTransportController& belts);

private:
    void ArriveToLoad(Entity& item) override;
    void StateLoadResources(Entity& item) override;
    void StateMovingToUnload(Entity& item) override;
    void StateUnloadResources(Entity& item) override;
    void StatePause(Entity& item) override;

    static void Pause(Entity& item);
    static void GoOn(Entity& item);

    ConveyorTransportController& _belts;
};

} // namespace Client
