#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Client {

// For the logic, vehicles take no room: they share their ways and their stops. Where two boats, skiffs or carts would
// be seen in one another, this moves both views aside. Following their logic brings them back afterwards.
class GiveWayVisualSystem : public System {
public:
    explicit GiveWayVisualSystem(GameContext& game);

    void Execute() override;

private:
    Group& _boats;
    Group& _skiffs;
    Group& _carts;
};

} // namespace Client
