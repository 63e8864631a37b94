#pragma once

#include "base/math/vector.h"
#include "ecs/contexts/game_context.h"
#include "ecs/systems/system.h"

namespace Client {

class MovableController;

// Moves vehicles and skiffs from point to point of their paths, and flags them with CMovablePathCompleted at the end.
// Their views follow by themselves; only a jump takes the view along.
class MovableMovingSystem : public System {
public:
    explicit MovableMovingSystem(GameContext& game);
    void Execute() override;

private:
    static void Jump(Entity& movable, Vec3 target);
    static bool Step(Entity& movable, Vec3 target); // whether it is there
    static void PassPoint(Entity& movable);

    Group& _moving;
};

// Steers skiffs: one that is given a CMovableTargetPosition sails there, and loses it on arrival. A new one counts at
// once.
class MovableStateSystem : public System {
public:
    MovableStateSystem(GameContext& game, MovableController& movables);
    void Subscribe() override;
    void Execute() override;

private:
    void StateIdle(Entity& movable);
    static void StateMovingToTarget(Entity& movable);

    MovableController& _movables;
    Group& _steered;
    Group& _destinations;
};

} // namespace Client
