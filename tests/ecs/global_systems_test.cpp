/*
 * Checks the systems that run in each frame: destroying marked entities, giving the contexts the
 * seconds of the frame, and counting timers down. The fixture registers them with a runner, starts
 * it and binds its tick to frames that the tests advance by hand. Time therefore passes just when
 * a test runs a frame, by the seconds it names. Those are sums of powers of two, so floats can be
 * compared exactly.
 */
#include "base/time/game_clock.h"
#include "core/json/json_serializer.h"
#include "ecs/components/frame_components.h"
#include "ecs/components/timer.h"
#include "ecs/game_contexts.h"
#include "ecs/systems/features.h"
#include "ecs/systems/global_systems.h"
#include "harness/surroundings/manual_frames.h"

#include <gtest/gtest.h>

using namespace QEcs;

namespace {

class DeviceClock : public IGameClock {
public:
    DateTime GetDateTimeUTC() const override { return Clock::Utc(); }
};

struct CRestTimer : CTimer {};

// A mission of which only the clockwork runs.
class GlobalSystems : public testing::Test {
protected:
    GlobalSystems() {
        _runner.Register(Feature::Global, {&_cleanup, &_tick, &_globalTimers, &_timers, &_viewTimers});
        _runner.Start(Feature::Global);
        _runner.SetPaused(false);
    }

    Entity& Create() { return _contexts.Game.CreateEntity(); }
    // Goes through the storage form of the timer, which also accepts a missing timer.
    static float Current(const Entity& entity) { return ToStorage(entity.Get<CTimer>()).Current; }

    ManualFrames _frames;
    EcsContexts _contexts = MakeContexts<CRestTimer>();

private:
    DeviceClock _clock;
    // The systems are built from the contexts and the clock, and so must be declared after them.
    GlobalCleanupSystem _cleanup{_contexts};
    GlobalTickSystem _tick{_contexts};
    GlobalTimerSystem _globalTimers{_contexts.Game, _clock};
    MissionTimerSystem _timers{_contexts.Game};
    ContextTimerSystem _viewTimers{_contexts.Visual};
    EcsRunner _runner;
    // Declared last, so that it is destroyed first and no tick can reach a runner or a system that
    // is already gone.
    Subscription _ticks = _frames.Loop.At(FrameStep::Tick).Subscribe([this] { _runner.Tick(); });
};

} // namespace

TEST_F(GlobalSystems, EveryContextKnowsTheSecondsOfTheFrame) {
    // The component is there before the first frame: the answer is 0 and not the fallback of -1.
    for (const Context* context : _contexts.All()) EXPECT_EQ(context->GetValue<CTick>(-1), 0);

    _frames.Run(1, 0.25);
    _contexts.Visual.SetFlag<CPaused>(true);
    _frames.Run(1, 0.125);
    EXPECT_EQ(_contexts.Game.GetValue<CTick>(), 0.125f);
    EXPECT_EQ(_contexts.System.GetValue<CTick>(), 0.125f);
    // The paused context keeps the 0.25 of its last running frame.
    EXPECT_EQ(_contexts.Visual.GetValue<CTick>(), 0.25f);
}

TEST_F(GlobalSystems, MarkedEntitiesOfAllContextsAreDestroyed) {
    for (Context* context : _contexts.All()) {
        EntityWeakRef marked = context->CreateEntity(), other = context->CreateEntity();
        marked->Add<CCleanup>();
        _frames.Run();
        EXPECT_FALSE(marked);
        EXPECT_TRUE(other);
    }
}

TEST_F(GlobalSystems, ACountdownEndsInGameTime) {
    Entity &removed = Create(), &plain = Create(), &kept = Create(), &paused = Create();
    AddTimer(removed, 0.5f);
    plain.Add<CTimer>();
    // The storage holds the remaining seconds, the maximum and whether the timer is removed at its
    // end. This one has 0.5 of 2 seconds left and stays.
    TryAddTimer(kept, CTimerStorage{0.5f, 2, false});
    TryAddTimer(paused, CTimerStorage{0.5f, 2, true}, true);
    int changes = 0, changesOfPaused = 0;
    const Subscription counting =
        kept.Events().OnComponentReplaced.Subscribe([&](Entity&, AnyComponent) { ++changes; });
    const Subscription countingPaused =
        paused.Events().OnComponentReplaced.Subscribe([&](Entity&, AnyComponent) { ++changesOfPaused; });

    _frames.Run(1, 0.25);
    EXPECT_EQ(Current(removed), 0.25f);
    // Time past is the maximum less what remains: 2 - 0.25 = 1.75.
    EXPECT_EQ(kept.Get<CTimer>()->TimePast(), 1.75f);

    _frames.Run(2, 0.25);
    EXPECT_FALSE(removed.Has<CTimer>() || plain.Has<CTimer>());
    EXPECT_TRUE(kept.Has<CTimer>());
    // Three frames make 0.75 seconds, but the remainder stops at zero and does not become -0.25.
    EXPECT_EQ(Current(kept), 0);
    EXPECT_EQ(changes, 3);
    EXPECT_EQ(Current(paused), 0.5f);
    EXPECT_EQ(changesOfPaused, 0);

    paused.Remove<CTimerPaused>();
    _frames.Run(2, 0.25);
    // The pause has cost nothing: the full 0.5 seconds were left and end with the second frame.
    EXPECT_FALSE(paused.Has<CTimer>());
}

TEST_F(GlobalSystems, CountdownsOfSeveralClassesRunSideBySideInAnyContext) {
    for (Entity* entity : {&Create(), &_contexts.Visual.CreateEntity()}) {
        AddTimer(*entity, 1, {.Source = "Press"});
        AddTimer<CRestTimer>(*entity, 0.25f, 2, {.RemoveOnComplete = false});
        _frames.Run(2, 0.25);
        // The longer countdown has 1 - 0.5 = 0.5 left. The rest timer ended after one frame and
        // stays at zero, so that its whole maximum of 2 is past.
        EXPECT_EQ(Current(*entity), 0.5f);
        EXPECT_EQ(entity->GetExisting<CTimer>().Source, "Press");
        EXPECT_EQ(entity->GetExisting<CRestTimer>().TimePast(), 2);

        // Starts the timer that is still there anew, now with removal at its end.
        AddTimer<CRestTimer>(*entity, 0.25f);
        _frames.Run(1, 0.25);
        EXPECT_FALSE(entity->Has<CRestTimer>());
        EXPECT_TRUE(entity->Has<CTimer>());
    }
}

TEST_F(GlobalSystems, ATimerOfTheGameClockEndsAtItsMoment) {
    Entity &now = Create(), &later = Create();
    const DateTime end = Clock::Utc().PlusSeconds(0.25);
    SetGlobalTimer(now, Clock::Utc(), end);
    // One tick beyond the moment that the frame reaches. A timer ends when the clock is at its
    // end, not only once it has passed it.
    SetGlobalTimer(later, Clock::Utc(), DateTime(end.Ticks() + 1));
    _frames.Run(1, 0.25);
    EXPECT_FALSE(now.Has<CGlobalTimer>());
    EXPECT_TRUE(later.Has<CGlobalTimer>());
}

TEST_F(GlobalSystems, ACountdownIsSaved) {
    TypeRegistry types;
    // The serializer works from described types, so these must be registered before it writes a
    // timer's storage.
    DescribeEcs(types);
    const JsonSerializer json(types);
    Entity &running = Create(), &restored = Create();
    AddTimer(running, 1.5f, 4);

    const std::string document = json.Write(ToStorage(running.Get<CTimer>()));
    EXPECT_EQ(document, R"({"current":1.5,"max":4,"removeOnComplete":true})");
    CTimerStorage saved;
    json.Read(document, saved);
    TryAddTimer(restored, saved);
    EXPECT_EQ(Current(restored), 1.5f);
    EXPECT_EQ(restored.Get<CTimer>()->Max, 4);

    // Without a stored timer nothing is added, and the request to pause is ignored as well.
    TryAddTimer(restored, std::nullopt, true);
    EXPECT_FALSE(restored.Has<CTimerPaused>());
    EXPECT_EQ(ToStorage(nullptr).Max, 0);
}
