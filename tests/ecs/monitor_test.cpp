/*
 * Checks collectors, which gather entities from the events of groups, and monitors, which hand the
 * gathered entities to a processor on Execute. An entity is gathered once however many events it
 * causes, and what a processor changes waits for the next Execute. Gathered entities are held
 * until they are processed, so a failure must release them too.
 */
#include "base/error.h"
#include "ecs/systems/monitor.h"
#include "harness/checks/allocations.h"
#include "harness/checks/log_lines.h"
#include "world.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace World;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class Monitors : public testing::Test {
protected:
    Entity& Create(int level) {
        Entity& entity = _game.CreateEntity();
        entity.Set<CLevel>(level);
        return entity;
    }
    // The fallback of -1 marks an entity that has lost its level, such as one that has ended.
    void Write(const Entity& entity) { _processed.push_back(entity.GetValue<CLevel>(-1)); }

    Contexts _contexts;
    Context& _game = _contexts.Game;
    Group& _levels = _game.AllOf<CLevel>();
    std::vector<int> _processed;
};

} // namespace

TEST_F(Monitors, WorkOnEachEntityOnce) {
    Monitor monitor(_levels, GroupEvent::Added, [this](Entity& entity) {
        Write(entity);
        if (entity.GetValue<CLevel>() < 3) entity.Change<CLevel>(1); // for the next time
    });
    Create(5).Change<CLevel>(1);
    Create(2);
    monitor.Execute();
    EXPECT_THAT(_processed, ElementsAre(6, 2));
    monitor.Execute();
    // The first run raised 2 to 3, which gathered that entity again. At 3 it is left alone, so the
    // monitor comes to rest.
    EXPECT_THAT(_processed, ElementsAre(6, 2, 3));
    EXPECT_TRUE(monitor.IsIdle());
}

TEST_F(Monitors, GiveABatchAlsoThoseThatHaveEnded) {
    Monitor batches(_levels, GroupEvent::Removed, [this](const EntityBatch& batch) {
        for (const Entity& entity : batch) Write(entity);
    });
    Monitor living(_levels, GroupEvent::Removed, [this](Entity& entity) { Write(entity); });
    Monitor calls(_levels, GroupEvent::AddedOrRemoved, [this] { _processed.push_back(100); });
    Create(1).Destroy();
    // Counts as a removal too, because setting a value replaces the component that was added a
    // moment before.
    Create(2);
    for (Monitor* monitor : {&batches, &living, &calls}) monitor->Execute();
    // The batch contains the ended entity as -1 and then 2, the processor of single entities skips
    // the ended one, and the one without arguments runs once for the whole run.
    EXPECT_THAT(_processed, ElementsAre(-1, 2, 2, 100));
}

TEST_F(Monitors, AFilterOrAProcessorThatFailsLetsTheEntitiesGo) {
    const LogLines errors;
    bool filterFails = true;
    Monitor monitor(_levels, GroupEvent::Added, [](Entity&) { throw Error("bad processor"); });
    monitor.Where([&](const Entity& entity) {
        if (filterFails) throw Error("bad filter");
        return entity.GetValue<CLevel>() > 1;
    });
    // The filter fails in the first round, the processor in the second. Each time the monitor must
    // be idle afterwards and the context free to remove its entities.
    for (const bool fails : {true, false}) {
        filterFails = fails;
        Create(2);
        monitor.Execute();
        EXPECT_TRUE(monitor.IsIdle());
        EXPECT_NO_THROW(_game.RemoveAll());
    }
    Create(1); // filtered out
    monitor.Execute();
    EXPECT_THAT(errors.Lines, ElementsAre(HasSubstr("bad filter"), HasSubstr("bad processor")));
}

TEST_F(Monitors, ACollectorMayWatchSeveralGroups) {
    Collector collector(_levels, GroupEvent::Added);
    collector.Watch(_game.AllOf<COpened>(), GroupEvent::Removed);
    Entity& both = Create(1);
    both.Add<COpened>();
    both.Remove<COpened>();
    const EntityBatch batch = collector.Take();
    // The entity was gathered by both groups, once for its level and once for the lost flag, but
    // appears once.
    ASSERT_EQ(batch.Count(), 1);
    EXPECT_EQ(&*batch.begin(), &both);
    EXPECT_TRUE(collector.IsEmpty());
}

TEST_F(Monitors, KeepTheirMemoryFromFrameToFrame) {
    Monitor monitor(_levels, GroupEvent::Added, [](Entity& entity) { entity.Change<CLevel>(1); });
    const Entity& counter = Create(0);
    // Lets the monitor acquire its memory before the allocations are counted.
    for (int frame = 0; frame < 2; ++frame) monitor.Execute();
    const int before = allocations;
    for (int frame = 0; frame < 3; ++frame) monitor.Execute();
    EXPECT_EQ(allocations, before);
    // Two runs before the count and three during it: the processor did work in each of them.
    EXPECT_EQ(counter.GetValue<CLevel>(), 5);
}
