#pragma once

#include "ecs/systems/system.h"

namespace Vantor {
class IGameClock;
}

// The systems that keep time for all others. They run first in every frame, in the global feature.
namespace QEcs {

class EcsContexts;
class GameContext;

// Says in every context how long the frame is, see CTick.
class GlobalTickSystem : public System {
public:
    explicit GlobalTickSystem(EcsContexts& contexts) : _contexts(contexts) {}
    void Initialize() override;
    void Execute() override;

private:
    EcsContexts& _contexts;
};

// Destroys the entities that are marked with CCleanup.
class GlobalCleanupSystem : public System {
public:
    explicit GlobalCleanupSystem(EcsContexts& contexts);
    void Cleanup() override;

private:
    std::vector<Group*> _marked;
};

// Lets the countdowns of a context run by its CTick: those of the class CTimer and of all derived from it.
class ContextTimerSystem : public System {
public:
    explicit ContextTimerSystem(Context& context);
    void Execute() override;

private:
    struct Timers {
        const ComponentPlace& Class;
        const Group& Running;
    };
    const Context& _context;
    std::vector<Timers> _timers;
};

// That of the mission.
class MissionTimerSystem : public ContextTimerSystem {
public:
    explicit MissionTimerSystem(GameContext& game);
};

// Ends those timers whose moment has come, see CGlobalTimer.
class GlobalTimerSystem : public System {
public:
    GlobalTimerSystem(GameContext& game, const IGameClock& clock);
    void Execute() override;

private:
    const IGameClock& _clock;
    const Group& _running;
};

} // namespace QEcs
