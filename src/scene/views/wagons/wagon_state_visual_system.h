#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Client {

// Tells the wagon view of each vehicle what the vehicle does, and the warehouse's view of one vehicle after the other.
// All are gold while a bonus works on the warehouse. It is none of the game's systems.
class WagonStateVisualSystem : public System {
public:
    explicit WagonStateVisualSystem(GameContext& game);

    void Execute() override;

private:
    void Tell(const Entity& viewOwner, const Entity& transporter) const;

    Group& _transporters;
    Group& _warehouses;
    Group& _boostedWarehouses;
};

} // namespace Client
