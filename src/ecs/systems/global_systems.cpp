/*
 * Writes the frame's length into the contexts, counts timers down by it, and destroys marked
 * entities. The tick must be set before the timers of the same frame read it. Global timers do not
 * use it: they compare their end with the UTC clock. Several loops here take entities out of the
 * very group they walk, which Group::Walk allows.
 */
#include "ecs/systems/global_systems.h"

#include "base/time/clock.h"
#include "base/time/game_clock.h"
#include "ecs/components/component_classes.h"
#include "ecs/components/frame_components.h"
#include "ecs/components/timer.h"
#include "ecs/contexts/ecs_contexts.h"

#include <algorithm>

namespace QEcs {

void GlobalTickSystem::Initialize() {
    for (Context* context : _contexts.All()) context->Set<CTick>(0);
}

void GlobalTickSystem::Execute() {
    for (Context* context : _contexts.All()) {
        if (!context->Has<CPaused>()) context->Set<CTick>(Clock::Delta());
    }
}

GlobalCleanupSystem::GlobalCleanupSystem(EcsContexts& contexts) {
    for (Context* context : contexts.All()) _marked.push_back(&context->AllOf<CCleanup>());
}

void GlobalCleanupSystem::Cleanup() {
    for (const Group* marked : _marked) {
        for (Entity& entity : *marked) entity.Destroy();
    }
}

ContextTimerSystem::ContextTimerSystem(Context& context) : _context(context) {
    // Each timer class gets a group of its own, as one entity may carry several; a single
    // CTimerPaused holds up all of them.
    for (const ComponentMark* mark : context.Classes()) {
        if (mark->IsTimer)
            _timers.push_back({*mark->Place, context.GetGroup(Matcher().AllOf(*mark->Place).NoneOf<CTimerPaused>())});
    }
}

void ContextTimerSystem::Execute() {
    const float seconds = _context.GetValue<CTick>();
    for (const Timers& timers : _timers) {
        for (Entity& entity : timers.Running) {
            CTimer& timer = static_cast<CTimer&>(*entity.Find(timers.Class));
            // Stopping at 0 makes the exact test below work: 0.01 left and a tick of 0.02 give 0,
            // not -0.01.
            timer.Current = std::max(0.f, timer.Current - seconds);
            if (timer.Current == 0 && timer.RemoveOnComplete)
                entity.Remove(timers.Class);
            else
                entity.CommitChanges(timers.Class);
        }
    }
}

MissionTimerSystem::MissionTimerSystem(GameContext& game) : ContextTimerSystem(game) {}

GlobalTimerSystem::GlobalTimerSystem(GameContext& game, const IGameClock& clock)
    : _clock(clock), _running(game.AllOf<CGlobalTimer>()) {}

void GlobalTimerSystem::Execute() {
    const DateTime now = _clock.GetDateTimeUTC();
    for (Entity& entity : _running) {
        if (entity.Get<CGlobalTimer>()->End <= now) entity.Remove<CGlobalTimer>();
    }
}

} // namespace QEcs
