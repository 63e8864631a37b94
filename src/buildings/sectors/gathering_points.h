#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

// The round of a trap: Fishing until it is Full, Gathering while a skiff works at it, Empty for a frame.
namespace Client {

class GPointStateController {
public:
    static void BeginFishing(Entity& trap); // for the length of its sector's cycle
    static void EndFishing(Entity& trap);
    static void BeginGathering(const Entity* skiff, Entity& trap); // it shows that one's countdown
    static void EndGathering(Entity& trap);
};

// Lets the open traps fill.
class GatheringPointSystem : public System {
public:
    explicit GatheringPointSystem(GameContext& game);
    void Execute() override;

private:
    Group& _traps;
};

} // namespace Client
