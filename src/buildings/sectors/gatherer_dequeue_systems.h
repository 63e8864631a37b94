#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

// The two queues of a sector.
namespace Client {

// Calls full skiffs to the storage in the order of their coming, as long as it has room that is not promised yet.
class GathererUnloadDequeueSystem : public System {
public:
    explicit GathererUnloadDequeueSystem(GameContext& game);
    void Subscribe() override;

private:
    static void Process(Entity& sector);

    Group& _storages;
    Group& _queues;
};

// Sends empty skiffs to full traps, the last to come first. Each takes the next trap after the one that it has emptied
// last, so they go round the field.
class GathererGPointDequeueSystem : public System {
public:
    explicit GathererGPointDequeueSystem(GameContext& game);
    void Subscribe() override;

private:
    void Process(const Entity& sector) const;
    Entity* NextTrap(const Entity& sector, int lastIndex) const;

    Group& _fullTraps;
    Group& _queues;
};

} // namespace Client
