#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Client {

// Tells the wagon view of each vehicle what the vehicle does, and the warehouse's view of one vehicle after the other.
// All are gold while a bonus works on the warehouse.
class WagonStateVisualSystem : public System {
public:
    explicit WagonStateVisualSystem(GameContext& game);

    void Execute() override;

private:
    void Tell(const Entity& viewOwner, const Entity& vehicle) const;

    Group& _vehicles;
    Group& _warehouses;
    Group& _boostedWarehouses;
};

} // namespace Client
