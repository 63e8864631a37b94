/*
 * Checks the conveniences built on top of entities, contexts and groups: strict adding and
 * removing, cloning, names, counts, listening to groups without a system, and components that hold
 * lists or dictionaries. Each test gets new contexts with one entity, the boat, already in the
 * game context. That entity has creation index 1, which is why further ones appear as Entity_2 and
 * so on.
 */
#include "base/dormant/time_span.h"
#include "ecs/dormant/component_text.h"
#include "ecs/dormant/entity_extensions.h"
#include "ecs/dormant/group_extensions.h"
#include "ecs/errors.h"
#include "ecs/systems/monitor.h"
#include "harness/checks/error_of.h"
#include "harness/surroundings/manual_frames.h"
#include "world.h"

#include <gmock/gmock.h>

using namespace World;
using namespace std::chrono_literals;
using testing::ElementsAre;

namespace {

class EntityExtensions : public testing::Test {
protected:
    Contexts _contexts;
    // The members are initialised from top to bottom, so the contexts must stay above the
    // references taken from them.
    Context& _game = _contexts.Game;
    Entity& _boat = _game.CreateEntity();
};

TEST_F(EntityExtensions, StrictFormsRefuseWhatTheOthersPassOver) {
    EXPECT_THROW(RemoveExisting<CLevel>(_boat), EntityDoesNotHaveComponentException);
    AddNew<CLevel>(_boat).Value = 3;
    EXPECT_THROW(AddNew<CLevel>(_boat), EntityAlreadyHasComponentException);
    // The refused AddNew has left the value of the existing component alone.
    EXPECT_EQ(_boat.GetValue<CLevel>(), 3);
    RemoveExisting<CLevel>(_boat);
    EXPECT_FALSE(_boat.Has<CLevel>());

    EXPECT_EQ(&SingleEntity(_game.GetEntities()), &_boat);
    // A component given to the context lives on an entity of its own. The context then has two
    // entities, and SingleEntity must refuse them.
    AddNew<CIncome>(_game);
    EXPECT_THROW(AddNew<CIncome>(_game), EntityAlreadyHasComponentException);
    EXPECT_THROW(SingleEntity(_game.GetEntities()), SingleEntityException);
    _boat.Destroy();
    EXPECT_THROW(RemoveExisting<CLevel>(_boat), EntityIsNotEnabledException);
    EXPECT_THROW(ReplaceNew<CLevel>(_boat), EntityIsNotEnabledException);
}

TEST_F(EntityExtensions, HandlersOfAReplacementSeeBothComponents) {
    std::vector<std::string> told;
    const auto write = [&](Event<Entity&, AnyComponent>& event, std::string what) {
        // The name is captured by copy because the parameter is gone when the handler runs, while
        // the list it writes to outlives the subscriptions.
        return event.Subscribe([&, what](Entity&, AnyComponent title) {
            told.push_back(what + " " + title.Previous().As<CTitle>()->Value + title.As<CTitle>()->Value);
        });
    };
    Group& titled = _game.AllOf<CTitle>();
    const Subscription added = write(titled.OnEntityAdded, "added"), removed = write(titled.OnEntityRemoved, "removed"),
                       replaced = write(_boat.Events().OnComponentReplaced, "replaced");
    for (const char* text : {"a", "b"}) ReplaceNew(_boat, CTitle{{.Value = text}});
    // The first replacement finds no title, so it counts as an addition, with "a" as both previous
    // and current value. The second is told as a removal that still shows the old title twice,
    // then as an addition and a replacement that show "a" before "b".
    EXPECT_THAT(told, ElementsAre("added aa", "removed aa", "added ab", "replaced ab"));
}

TEST_F(EntityExtensions, ACloneHasCopies) {
    _boat.Set<CTitle>("Gull");
    _boat.Add<COpened>();
    // Copies just the named classes: COpened is not asked for, and CLevel is passed over because
    // the boat has none.
    const Entity& clone = CloneEntity<CTitle, CLevel>(_game, _boat);
    _boat.Set<CTitle>("Tern");
    EXPECT_EQ(ToText(clone), "Entity_2(CTitle)");
    EXPECT_EQ(clone.GetValue<CTitle>(), "Gull");

    const Entity& whole = CloneEntity(_game, _boat);
    EXPECT_EQ(whole.ComponentNames(), _boat.ComponentNames());
    EXPECT_EQ(whole.GetValue<CTitle>(), "Tern");
    // Equal values in different objects: a clone that shared its components would follow later
    // changes of the boat.
    EXPECT_NE(whole.Get<CTitle>(), _boat.Get<CTitle>());
}

TEST_F(EntityExtensions, ANameEndsWithItsEntity) {
    _boat.SetName("Gull");
    EXPECT_EQ(_boat.Name(), "Gull");
    _boat.Destroy();
    EXPECT_EQ(_game.CreateEntity().Name(), "");
    _game.Change<CLastVisit>(25h);
    EXPECT_EQ(_game.GetSingleEntity<CLastVisit>()->Name(), "CLastVisit");
    // A change of a missing value starts from zero, the first moment of year 1, so 25 hours lead
    // to one o'clock on the second day.
    EXPECT_EQ(ToText(*_game.Get<CLastVisit>()), "CLastVisit(0001-01-02 01:00:00)");
}

TEST_F(EntityExtensions, AContextCountsWhatIsLeftOfThem) {
    int created = 0;
    const Subscription counting = _game.OnEntityCreated.Subscribe([&](Entity&) { ++created; });
    {
        const EntityHold hold(_game.CreateEntity());
        // The held entity makes the call throw, yet the boat has been destroyed by then: one
        // entity is retained and one is ready for reuse.
        EXPECT_THROW(_game.DestroyAllEntities(), ContextStillHasRetainedEntitiesException);
        EXPECT_EQ(_game.RetainedEntitiesCount(), 1);
        EXPECT_EQ(_game.ReusableEntitiesCount(), 1);
    }
    EXPECT_EQ(_game.CreateEntity().CreationIndex(), 3);
    _game.RemoveAll(false);
    // Numbering restarts at 0 here, not at 1 as in a new context. The handler has outlived the
    // removal and counts this entity as its third.
    EXPECT_EQ(_game.CreateEntity().CreationIndex(), 0);
    EXPECT_EQ(created, 3);
}

TEST_F(EntityExtensions, GroupsAreHeardOutsideOfSystems) {
    ManualFrames frames;
    Group& levels = _game.AllOf<CLevel>();
    // The extra parentheses keep the macro from splitting its arguments at the comma between the
    // template arguments.
    EXPECT_EQ((&_game.AllOf<CLevel, CLevel>()), &levels);
    int calls = 0;
    // The counter lives inside the handler, so it reaches 4 only if the group's events share one
    // copy of it: one call for Add, then three for Set, which tells removed, added and updated.
    const GroupEventListener listener = SubscribeAll(levels, [&, own = 0]() mutable { calls = ++own; });
    const Task<> wait = WaitEntityUpdatedAsync(levels);
    _boat.Add<CLevel>();
    frames.Run();
    EXPECT_FALSE(wait.HasEnded());
    _boat.Set<CLevel>(2);
    frames.Run();
    EXPECT_TRUE(wait.HasEnded());
    EXPECT_EQ(calls, 4);
}

TEST_F(EntityExtensions, AMonitorOfSeveralGroupsMeetsEachOnce) {
    std::vector<int> met;
    Monitor monitor(
        _game.AllOf<CLevel>(), GroupEvent::Added, [&](Entity& entity) { met.push_back(entity.CreationIndex()); });
    monitor.Watch(_game.AllOf<COpened>(), GroupEvent::Added);
    _boat.Add<CLevel>();
    _boat.Add<COpened>();
    _game.CreateEntity().Add<COpened>();
    monitor.Execute();
    EXPECT_THAT(met, ElementsAre(1, 2));
}

struct CCrew : EntityListComponent {};
struct CStock : DictionaryComponent<std::string, int> {};

TEST_F(EntityExtensions, ListsAndDictionariesAreChangedAndShown) {
    CCrew crew;
    crew.Value.Add(_boat);
    crew.Value.Insert(0, _game.CreateEntity());
    EXPECT_THROW(crew.Value.Insert(3, _boat), OutOfRangeError);
    crew.Value[0]->Destroy();
    // An ended entity still counts and leaves an empty line until RemoveEnded drops its place.
    EXPECT_EQ(ToText(crew), "CCrew (2):\n\nEntity_1()");
    crew.Value.RemoveEnded();
    EXPECT_EQ(crew.Value[0], &_boat);
    EXPECT_EQ(ErrorOf([&] {
        // Inserting in front would shift the entities still to be visited, so the walk ends with
        // an error.
        for (Entity& each : crew.Value) crew.Value.Insert(0, each);
    }),
        "Cannot enumerate changed collection");

    CStock stock;
    stock.Value.Add("boards", 2);
    stock.Value.Change("boards", 3);
    EXPECT_THROW(stock.Value.Add("boards", 1), ArgumentError);
    EXPECT_THROW(stock.Value.At("nails"), KeyNotFoundError);
    EXPECT_EQ(ToText(stock), "CStock (1):\n\tboards=5");

    EXPECT_EQ(ToText(CTimer({2.5f, 10})), "[time=2.500/10.000]");
    EXPECT_TRUE(CLevel{{.Value = 3}} < CLevel{{.Value = 5}});
}

} // namespace
