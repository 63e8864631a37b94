/*
 * Checks how a context makes and drops its entities, keeps unique components on entities of their
 * own and hands out groups by matcher. Component types have their numbers only while a
 * ComponentClasses object lives, and matchers depend on that. The last two tests cover RemoveAll,
 * when handlers interfere and when a collector still holds an entity.
 */
#include "base/error.h"
#include "ecs/errors.h"
#include "ecs/systems/monitor.h"
#include "world.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace World;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

class ContextOfBoats : public testing::Test {
protected:
    Contexts _contexts;
    // Refers into _contexts, so it has to be declared after it.
    Context& _game = _contexts.Game;
};

} // namespace

TEST(ComponentClasses, AreNumberedOnceAtATime) {
    const Types types;
    {
        const ComponentClasses classes(types);
        // A second numbering is refused while the first lives. Once that has ended, matchers fail
        // until a new one is made.
        EXPECT_THROW(ComponentClasses{types}, InvalidOperationError);
        EXPECT_LT(PlaceOf<CLevel>.Slot, PlaceOf<COpened>.Slot);
    }
    EXPECT_THROW(Matcher().AllOf<CLevel>(), ComponentIsNotInContextException);
    EXPECT_NO_THROW(ComponentClasses{types});
}

TEST_F(ContextOfBoats, AUniqueComponentComesAndGoesWithItsOwnEntity) {
    std::vector<std::string> told;
    const Listener listener(_game.AllOf<CIncome>(), "income", told);
    CIncome& income = _game.Add<CIncome>();
    // Adding again returns the same component, and setting the flag changes nothing, so the
    // listener hears of one event only.
    EXPECT_EQ(&_game.Add<CIncome>(), &income);
    _game.SetFlag<CIncome>(true);
    EXPECT_EQ(told.size(), 1);
    EXPECT_EQ(_game.Count(), 1);

    const EntityWeakRef holder = _game.GetSingleEntity<CIncome>();
    // Even with a second component on it, the entity goes when its unique one is removed.
    holder->Set<CLevel>(2);
    _game.Remove<CIncome>();
    EXPECT_EQ(holder.Get(), nullptr);
    EXPECT_EQ(_game.Count(), 0);
    _game.CommitChanges<CIncome>(); // nothing to tell

    // Two holders made by hand: asking for the single one throws and names both instead of
    // choosing.
    _game.CreateEntity().Set<CIncome>(1);
    _game.CreateEntity().Set<CIncome>(2);
    EXPECT_THAT([&] { _game.Has<CIncome>(); },
        ThrowsMessage<GroupSingleEntityException>("Cannot get the single entity from Group(AllOf(CIncome))!\n"
                                                  "Group contains 2 entities:\nEntity_2(CIncome)\nEntity_3(CIncome)"));
}

TEST_F(ContextOfBoats, AGroupIsMadeOnce) {
    int made = 0;
    const Subscription subscription = _game.OnGroupCreated.Subscribe([&](Group&) { ++made; });
    _game.CreateEntity().Add<COpened>();
    Group& group = _game.AllOf<CLevel, COpened>();
    EXPECT_EQ((&_game.AllOf<COpened, CLevel>()), &group);
    EXPECT_NE((&_game.AnyOf<COpened, CLevel>()), &group);
    EXPECT_NE(&_game.GetGroup(Matcher().AllOf<COpened>().NoneOf<CLevel>()), &group);
    // The order of the types makes no difference, so four requests made three groups. The entity
    // opened earlier is found in them all the same.
    EXPECT_EQ(made, 3);
    EXPECT_EQ((_game.AnyOf<COpened, CLevel>().Count()), 1); // those who were there already
    EXPECT_THROW(_game.GetGroup(Matcher().NoneOf<CLevel>()), ArgumentError);
}

TEST_F(ContextOfBoats, RemoveAllStartsAfresh) {
    Entity& first = _game.CreateEntity();
    Entity& second = _game.CreateEntity();
    first.Add<COpened>();
    Group& opened = _game.AllOf<COpened>();
    // Works against RemoveAll from within: it destroys an entity still to be removed and makes a
    // new one for CIncome. Both must be gone in the end.
    const Subscription subscription = opened.OnEntityRemoved.Subscribe([&](Entity&, AnyComponent) {
        second.Destroy();
        _game.Set<CIncome>(1);
    });
    int created = 0;
    const Subscription counting = _game.OnEntityCreated.Subscribe([&](Entity&) { ++created; });
    _game.RemoveAll();
    EXPECT_EQ(_game.Count(), 0);
    EXPECT_EQ(created, 1);

    Entity& next = _game.CreateEntity();
    // Still 1: RemoveAll has dropped the subscribers as well, and the indices begin at 0 again.
    EXPECT_EQ(created, 1);
    EXPECT_EQ(next.CreationIndex(), 0);
    EXPECT_EQ(_game.GetEntity(0), &next);
    EXPECT_EQ(_game.GetEntity(1), nullptr);
}

TEST_F(ContextOfBoats, RemoveAllNamesEntitiesThatSomebodyStillHasWorkWith) {
    // The collector keeps hold of the boat until its contents are taken.
    Collector collector(_game.AllOf<CLevel>(), GroupEvent::Added);
    Entity& boat = _game.CreateEntity();
    boat.Set<CLevel>(1);
    _game.CreateEntity();
    EXPECT_THAT(
        [&] { _game.RemoveAll(); }, ThrowsMessage<ContextStillHasRetainedEntitiesException>(HasSubstr("\nEntity_1()")));
    // The error comes only after everything was removed, so the context can be used again.
    EXPECT_EQ(_game.Count(), 0);
    EXPECT_EQ(_game.CreateEntity().CreationIndex(), 0);

    EXPECT_NE(&_game.CreateEntity(), &boat);
    // Taking releases the boat, and only then may its object be reused for a new entity.
    collector.Take();
    EXPECT_EQ(&_game.CreateEntity(), &boat);
    EXPECT_NO_THROW(_game.RemoveAll());
}
