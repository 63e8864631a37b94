#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

// The round of a trap: Fishing until it is Full, Gathering while a skiff works at it, Empty for a frame.
namespace Client {

class GPointStateController {
public:
    static void BeginFishing(Entity& point); // for the length of its sector's cycle
    static void EndFishing(Entity& point);
    static void BeginGathering(const Entity* gatherer, Entity& point); // it shows that one's countdown
    static void EndGathering(Entity& point);
};

// Lets the open traps fill.
class GatheringPointSystem : public System {
public:
    explicit GatheringPointSystem(GameContext& game);
    void Execute() override;

private:
    Group& _points;
};

} // namespace Client
