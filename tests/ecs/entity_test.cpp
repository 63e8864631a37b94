/*
 * Checks the core promises of entities: how components are read, written and removed, which events
 * this raises and in what order, and what happens to references that outlive their target.
 * Listeners write what they hear into one list of the fixture, so that the order across groups and
 * entities can be compared. Many tests change entities from inside a handler or reuse freed
 * memory, since stale values and outdated events would show there.
 */
#include "ecs/dormant/typed_values.h"
#include "ecs/entities/flag_hold.h"
#include "ecs/errors.h"
#include "world.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace World;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::ThrowsMessage;

namespace {

class Entities : public testing::Test {
protected:
    Contexts _contexts;
    Context& _game = _contexts.Game;
    std::vector<std::string> _told;
};

// What holds for an entity and for the unique components of a context alike.
template <class Owner> void ReadAndWriteValues(Owner& owner) {
    // Reading with a fallback must not create the component, which the check of Has below
    // confirms.
    EXPECT_EQ(owner.template GetValue<CIncome>(7), 7);
    EXPECT_EQ(GetTicks<CLastVisit>(owner), 0);
    EXPECT_EQ(GetTicks<CLastVisit>(owner, DateTime(9)), 9);
    EXPECT_FALSE(owner.template Has<CIncome>());

    owner.template Change<CIncome>(3);
    owner.template Change<CIncome>(-1);
    // The first change starts from a missing value: 0 + 3 - 1 = 2. The fallback of 7 plays no part
    // once the component exists.
    EXPECT_EQ(GetInt<CIncome>(owner, 7), 2);
    // The temporary that Change returns ends with this statement, and the change is complete then.
    owner.template Change<CIncome>()->Value *= 10;
    EXPECT_EQ(owner.template GetValue<CIncome>(), 20);
    // An empty optional removes the component, as zero ticks do below.
    owner.template Set<CIncome>(std::optional<int>());
    EXPECT_FALSE(owner.template Has<CIncome>());

    owner.template SetFromTicks<CLastVisit>(1);
    EXPECT_EQ(owner.template GetValue<CLastVisit>(), DateTime(1));
    owner.template SetFromTicks<CLastVisit>(0);
    EXPECT_FALSE(owner.template Has<CLastVisit>());
}

} // namespace

TEST_F(Entities, ValuesAreReadAndWrittenByClass) {
    ReadAndWriteValues(_game);
    ReadAndWriteValues(_game.CreateEntity());
}

TEST_F(Entities, MisuseIsNamed) {
    Entity& boat = _game.CreateEntity();
    EXPECT_THAT([&] { boat.GetExisting<CLevel>(); },
        ThrowsMessage<EntityDoesNotHaveComponentException>(HasSubstr("'CLevel' of Entity_1()")));
    EXPECT_THAT([&] { boat.Has<VHeight>(); },
        ThrowsMessage<ComponentIsNotInContextException>(HasSubstr("VHeight is not in Context Game")));
    EXPECT_THROW(_game.AllOf<VHeight>(), ComponentIsNotInContextException);

    boat.Set<CLevel>(2);
    boat.SetFlag<COpened>(true);
    EXPECT_EQ(ToText(boat), "Entity_1(CLevel, COpened)");
    boat.Destroy();
    // Asking a destroyed entity for a component is allowed and answers no, while writing to it or
    // destroying it again throws.
    EXPECT_FALSE(boat.Has<CLevel>());
    EXPECT_THAT([&] { boat.Set<CLevel>(3); },
        ThrowsMessage<EntityIsNotEnabledException>("Cannot add component 'CLevel' to Entity_1()!\n"
                                                   "Entity is not enabled!\nThe entity is already destroyed."));
    EXPECT_THROW(boat.Destroy(), EntityIsNotEnabledException);
}

TEST_F(Entities, AChangeIsToldAsRemovedAddedUpdated) {
    const Listener listener(_game.AllOf<CLevel>(), "level", _told);
    Entity& boat = _game.CreateEntity();
    boat.Set<CLevel>(5); // the component comes first, then its value
    EXPECT_THAT(_told, ElementsAre("level added 0", "level removed 5", "level added 5", "level updated 5"));

    // Handlers of the removal already see the new value 6, since it is written before anybody is
    // told.
    const std::vector<std::string> change{"level removed 6", "level added 6", "level updated 6"};
    const std::vector<std::function<void()>> changes{
        [&] { boat.Set<CLevel>(6); },
        [&] { boat.Add<CLevel>(); },
        [&] { boat.SetFlag<CLevel>(true); },
        [&] { boat.CommitChanges<CLevel>(); },
        [&] { const auto open = boat.Change<CLevel>(); },
    };
    for (const auto& make : changes) {
        _told.clear();
        make();
        EXPECT_EQ(_told, change);
    }

    _told.clear();
    boat.Remove<CLevel>();
    boat.Remove<CLevel>();
    boat.CommitChanges<CLevel>();
    // The component is gone when its removal is told, hence the fallback -1. The second Remove and
    // the commit find no component and stay silent.
    EXPECT_THAT(_told, ElementsAre("level removed -1"));
}

TEST_F(Entities, AllGroupsAreUpToDateBeforeAnybodyIsTold) {
    Group& opened = _game.AllOf<COpened>();
    Group& closed = _game.GetGroup(Matcher().AllOf<CLevel>().NoneOf<COpened>());
    Group& both = _game.AllOf<CLevel, COpened>();
    Entity& boat = _game.CreateEntity();
    boat.Set<CLevel>(1);

    std::vector<int> counts;
    // Reads three groups from within the event of one. With a group updated only when its own turn
    // comes, the counts would mix the states before and after the flag.
    const auto count = [&](Entity&, AnyComponent) { counts = {opened.Count(), closed.Count(), both.Count()}; };
    const Subscription first = opened.OnEntityAdded.Subscribe(count);
    const Listener second(closed, "closed", _told), third(both, "both", _told);
    boat.SetFlag<COpened>(true);
    EXPECT_THAT(counts, ElementsAre(1, 0, 1));
    EXPECT_THAT(_told, ElementsAre("closed removed 1", "both added 1"));
}

TEST_F(Entities, AHandlerMayUndoTheChangeBeforeOthersHearOfIt) {
    Group& opened = _game.AllOf<COpened>();
    Group& ships = _game.AllOf<CLevel, COpened>();
    Entity& boat = _game.CreateEntity();
    boat.Set<CLevel>(1);
    const Listener listener(ships, "ship", _told);

    Subscription first = opened.OnEntityAdded.Subscribe([](Entity& entity, AnyComponent) { entity.Destroy(); });
    boat.Add<COpened>();
    // The handler of the first group destroys the boat while its addition is still being told.
    // Whatever the ships group tells, its last word must be that the boat has left.
    EXPECT_EQ(_told.back(), "ship removed -1"); // nobody is left with a boat that is gone

    first = opened.OnEntityRemoved.Subscribe([](Entity& entity, AnyComponent) { entity.Remove<COpened>(); });
    Entity& other = _game.CreateEntity();
    other.Set<CLevel>(2);
    other.Add<COpened>();
    _told.clear();
    other.CommitChanges<COpened>();
    // A commit would be told as removed, added and updated. As the flag is taken away during the
    // first of these, the other two would be false and are dropped. The level is untouched, so the
    // removal still shows 2.
    EXPECT_THAT(_told, ElementsAre("ship removed 2"));
}

TEST_F(Entities, ADestroyedOneLosesItsComponentsInTheOrderOfTheirNames) {
    Entity& boat = _game.CreateEntity();
    boat.Set<CTitle>("Ada");
    boat.Add<COpened>();
    boat.Set<CLevel>(4);

    const auto writeRest = [&](Entity& entity, AnyComponent lost) {
        // The entity no longer has the lost component, but the handle passed along still gives its
        // last value, here the title "Ada".
        _told.push_back((lost.As<CTitle>() ? lost.As<CTitle>()->Value + ": " : "") + ToText(entity));
    };
    const Subscription lost = boat.Events().OnComponentRemoved.Subscribe(writeRest);
    const Subscription ended =
        boat.Events().OnEntityDestroyed.Subscribe([&](Entity&) { _told.push_back("destroyed"); });
    const Listener any(_game.GetGroup(Matcher().AnyOf<CLevel, COpened>()), "any", _told);
    boat.Destroy();
    // The components go as CLevel, COpened, CTitle, although they were set in the opposite order.
    // Losing the level leaves the entity in the group, because COpened still matches. Losing
    // COpened takes it out, and the group's listeners hear this before the entity's own. The end
    // of the entity is told last.
    EXPECT_THAT(_told,
        ElementsAre("Entity_1(COpened, CTitle)", "any removed -1", "Entity_1(CTitle)", "Ada: Entity_1()", "destroyed"));
}

TEST_F(Entities, MemoryThatServesAnotherOneBeginsAnew) {
    Entity& old = _game.CreateEntity();
    old.Set<CTitle>("Ada");
    const EntityWeakRef reference = old;
    const EntityList list({&old, nullptr});
    int calls = 0;
    const auto count = [&](Entity&) { ++calls; };
    const Subscription before = old.Events().OnEntityBeforeDestroy.Subscribe(count);
    const Subscription after = old.Events().OnEntityDestroyed.Subscribe(count);
    EXPECT_EQ(reference.Get(), &old);
    old.Destroy();
    EXPECT_EQ(reference.Get(), nullptr);

    Entity& next = _game.CreateEntity();
    // The rest of the test has meaning only if the new entity has the same address as the old one.
    ASSERT_EQ(&next, &old);
    EXPECT_EQ(next.CreationIndex(), 2);
    EXPECT_EQ(reference.Get(), nullptr);
    // The null pointer was not taken into the list. The ended entity keeps its place but reads as
    // null, even though its memory serves another entity now.
    EXPECT_EQ(list.Count(), 1);
    EXPECT_EQ(list[0], nullptr);
    EXPECT_EQ(list.First(), nullptr);
    EXPECT_THAT(next.Add<CTitle>().Value, IsEmpty());
    next.Destroy();
    // One call before and one after the end of the old entity. Its subscriptions must not pass to
    // the next one, whose end would make it four.
    EXPECT_EQ(calls, 2);
}

TEST_F(Entities, AChangeMayOutliveItsEntity) {
    Entity& boat = _game.CreateEntity();
    const Listener listener(_game.AllOf<CLevel>(), "level", _told);
    {
        const auto change = boat.Change<CLevel>();
        boat.Destroy();
        // Gives the freed memory a new user, so that a change which went by address alone would
        // write the 7 into this entity.
        _game.CreateEntity().Add<CLevel>();
        _told.clear();
        change->Value = 7;
    }
    EXPECT_THAT(_told, IsEmpty());
    EXPECT_EQ(_game.AllOf<CLevel>().GetSingleEntity()->GetValue<CLevel>(), 0);
}

TEST_F(Entities, AFlagIsHeldUntilItsHolderOrItsEntityEnds) {
    Entity& boat = _game.CreateEntity();
    {
        const FlagHold<COpened> hold(boat);
        EXPECT_TRUE(boat.Has<COpened>());
    }
    EXPECT_FALSE(boat.Has<COpened>());

    boat.Add<CLevel>(); // which goes before the flag
    std::optional<FlagHold<COpened>> hold(boat);
    const Subscription lost =
        _game.AllOf<CLevel>().OnEntityRemoved.Subscribe([&](Entity&, AnyComponent) { hold.reset(); });
    boat.Destroy();
    EXPECT_FALSE(hold);
}

TEST_F(Entities, AWriteThatComesTooLateReachesNobody) {
    Entity &boat = _game.CreateEntity(), &other = _game.CreateEntity();
    CLevel& gone = boat.Add<CLevel>();
    boat.Remove<CLevel>();
    // The reference may still be written to after the removal, but the value must not turn up in
    // the next component of that class.
    gone.Value = 7;
    EXPECT_EQ(other.Add<CLevel>().Value, 0);

    // While the boat's title is being added, it is removed again and the other entity gets a
    // title. The reference that Add returns must not lead to that new title. The other's earlier
    // title goes first, so that the second round begins in the same way.
    const Subscription handOver = boat.Events().OnComponentAdded.Subscribe([&](Entity&, AnyComponent) {
        other.Remove<CTitle>();
        boat.Remove<CTitle>();
        other.Add<CTitle>();
    });
    boat.Add<CTitle>().Value = "Ada";
    EXPECT_EQ(other.GetValue<CTitle>(), "");
    boat.Change<CTitle>()->Value = "Bo";
    EXPECT_EQ(other.GetValue<CTitle>(), "");
}

TEST_F(Entities, AListMayChangeDuringAWalk) {
    EntityList list;
    for (int i = 0; i < 5; ++i) list.Add(_game.CreateEntity());
    std::vector<int> met;
    for (const Entity& entity : list) {
        met.push_back(entity.CreationIndex());
        if (met.size() == 1) continue;
        list.Remove(entity);
        if (met.size() != 2) continue;
        list.RemoveAt(0); // one that has had its turn
        list.RemoveAt(1); // and the fourth
        list.Add(_game.CreateEntity());
    }
    // After the second step the list holds 3, 5 and 6. The walk must neither skip 3 because two
    // places before it are gone, nor miss 6, which was added on the way.
    EXPECT_THAT(met, ElementsAre(1, 2, 3, 5, 6));
    EXPECT_EQ(list.Count(), 0);
}
