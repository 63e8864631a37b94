#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Client {

class FinanceModel;

// The trip of a skiff: it waits for a full trap, empties it, which pays at once, waits for room in the sector's
// storage, and puts one unit in. The dequeue systems end its waits.
class GathererStateSystem : public System {
public:
    GathererStateSystem(GameContext& game, FinanceModel& finance);
    void Execute() override;

private:
    static void StateIdle(Entity& skiff);
    static void StateSailing(Entity& skiff);
    void StateGathering(Entity& skiff);
    static void StateUnloading(Entity& skiff);

    FinanceModel& _finance;
    Group& _skiffs;
};

// Hires the skiffs that a sector's count steps give for its open traps.
class GathererAutoHireSystem : public System {
public:
    explicit GathererAutoHireSystem(GameContext& game);
    void Subscribe() override;
    void Initialize() override;

private:
    static void Hire(const Entity& sector);

    Group& _sectors;
    Group& _traps;
};

} // namespace Client
