/*
 * Tests how entities of the visual context, the views, are linked to entities of the game context.
 * A view carries a logic id and a kind, by which the links are found; the logic entity then lists
 * its views in CVisualERef, and each linked view points back through VLogicERef. The tests follow
 * these links through repeated linking, destruction and changes of id, and check the index that
 * finds views by id.
 */
#include "base/services/container.h"
#include "ecs/game_contexts.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace QEcs;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Marks the views that a test wants to see; its text tells them apart.
struct VBubble : ValueComponent<std::string> {};

class Views : public testing::Test {
protected:
    // A view as the scene makes it.
    Entity& CreateVisual(const std::string& id, LogicType type, const std::string& bubble = {}) {
        Entity& visual = _contexts.Visual.CreateEntity();
        visual.Set<VLogicRefId>(DbEntityId(id));
        visual.Set<VLogicType>(type);
        // Without a text the view gets no bubble at all, so lookups by VBubble pass over it.
        if (!bubble.empty()) visual.Set<VBubble>(bubble);
        return visual;
    }
    static std::vector<std::string> BubblesOf(const Entity& entity) {
        return VisualContext::EnumerateViewsFor<VBubble>(entity);
    }

    EcsContexts _contexts = MakeContexts<VBubble>();
    // Declared after the contexts, because it is created in one of them.
    Entity& _building = _contexts.Game.CreateEntity();
};

} // namespace

TEST_F(Views, AreLinkedByIdAndKind) {
    CreateVisual("Press", LogicType::Building, "slot");
    CreateVisual("Press", LogicType::Storage, "storage");
    CreateVisual("Shredder", LogicType::Building, "other");
    Entity& body = CreateVisual("Press", LogicType::Building, "body");

    const DbEntityId press("Press");
    _contexts.Visual.LinkViewsToLogic(_building, press, LogicType::Building);
    // Both the id and the kind must match, which leaves out the storage and the Shredder. The rest
    // come in the order of their creation.
    EXPECT_THAT(BubblesOf(_building), ElementsAre("slot", "body"));
    EXPECT_EQ(body.GetValue<VLogicERef>(), &_building);

    // None stands for any kind. The two views that are linked already are not listed twice, and
    // the storage is added behind them although it was created before the body.
    _contexts.Visual.LinkViewsToLogic(_building, press, LogicType::None);
    EXPECT_THAT(BubblesOf(_building), ElementsAre("slot", "body", "storage"));

    Entity& ghost = _contexts.Game.CreateEntity();
    // No view has this kind, so linking throws, and the entity is left without an empty list of
    // views.
    EXPECT_THROW(_contexts.Visual.LinkViewsToLogic(ghost, press, LogicType::GPoint), InvalidOperationError);
    EXPECT_FALSE(ghost.Has<CVisualERef>());

    // The views outlive their logic entity, so their link back to it must be cleared.
    _building.Destroy();
    EXPECT_EQ(body.GetValue<VLogicERef>(), nullptr);
}

TEST_F(Views, AreToldOfOnceWhenAllAreLinked) {
    for (int i = 0; i < 3; ++i) CreateVisual("Press", LogicType::Building);
    std::vector<int> counts;
    const Subscription listening = _building.Events().OnComponentReplaced.Subscribe(
        [&](Entity& building, AnyComponent) { counts.push_back(building.GetValue<CVisualERef>().Count()); });
    _contexts.Visual.LinkViewsToLogic(_building, DbEntityId("Press"), LogicType::Building);
    // One event for the whole call, sent when the list already holds all three, so a listener
    // never sees a part of it.
    EXPECT_THAT(counts, ElementsAre(3));
}

TEST_F(Views, AreFoundInTheOrderOfTheirLinks) {
    Entity &plain = CreateVisual("Press", LogicType::Building),
           &first = CreateVisual("Press", LogicType::Building, "first"),
           &second = CreateVisual("Press", LogicType::Building, "second");
    for (Entity* visual : {&plain, &first, &second}) VisualContext::LinkViewToLogic(_building, *visual);
    // The plain view was linked first but has no bubble, so the first one that has it is found.
    EXPECT_EQ(VisualContext::FirstOrDefaultEntity<VBubble>(_building), &first);
    EXPECT_EQ(VisualContext::FirstOrDefaultView<VBubble>(_building), "first");

    // A destroyed view leaves the list, and the next one takes its place.
    first.Destroy();
    EXPECT_EQ(VisualContext::FirstView<VBubble>(_building), "second");

    second.Destroy();
    // With no view left, the lenient lookup gives an empty value and the strict one throws. Its
    // message lists the components that the entity still has, among them the now useless
    // CVisualERef.
    EXPECT_EQ(VisualContext::FirstOrDefaultView<VBubble>(_building), "");
    try {
        VisualContext::FirstView<VBubble>(_building);
        FAIL();
    } catch (const KeyNotFoundError& error) {
        EXPECT_STREQ(error.what(), "Failed to locate component of type: 'VBubble' for entity #1:\nCVisualERef");
    }
}

// The components of a destroyed entity serve others.
TEST_F(Views, OfAFormerEntityAreNotThoseOfTheNext) {
    VisualContext::LinkViewToLogic(_building, CreateVisual("Press", LogicType::Building, "old"));
    _building.Destroy();
    // If the list of the destroyed building came back uncleared, "old" would turn up here beside
    // "new".
    Entity& next = _contexts.Game.CreateEntity();
    VisualContext::LinkViewToLogic(next, CreateVisual("Mill", LogicType::Building, "new"));
    EXPECT_THAT(BubblesOf(next), ElementsAre("new"));
}

TEST_F(Views, AreFoundByTheIdThatTheyHaveNow) {
    Entity &slot = CreateVisual("Press", LogicType::Building), &body = CreateVisual("Press", LogicType::Building);
    const auto visuals = [this](const char* id) {
        std::vector<const Entity*> found;
        for (const Entity& visual : _contexts.Visual.GetVisuals(DbEntityId(id))) found.push_back(&visual);
        return found;
    };
    // Committing without a change must neither lose the view from the index, nor list it twice,
    // nor move it behind the body.
    slot.CommitChanges<VLogicRefId>();
    EXPECT_THAT(visuals("Press"), ElementsAre(&slot, &body));

    // The index must follow an edit made in place: the view leaves "Press" and appears under
    // "Mill".
    slot.Change<VLogicRefId>()->Value = DbEntityId("Mill");
    EXPECT_THAT(visuals("Press"), ElementsAre(&body));
    EXPECT_THAT(visuals("Mill"), ElementsAre(&slot));

    // The id alone does not keep a view in the index; without a kind it drops out, though it still
    // says "Mill".
    slot.Remove<VLogicType>();
    body.Destroy();
    EXPECT_THAT(visuals("Press"), IsEmpty());
    EXPECT_THAT(visuals("Mill"), IsEmpty());
}

TEST_F(Views, ThatExistAlreadyAreInANewIndex) {
    Entity& visual = CreateVisual("Press", LogicType::Building, "hello");
    // The view exists before the index does, so the index has to take in the present members of
    // the group and not only later ones.
    const EntityIndex<std::string> index(
        "Bubbles", _contexts.Visual.AllOf<VBubble>(), [](const Entity& entity) { return entity.GetValue<VBubble>(); });
    EXPECT_EQ(index.GetEntities("hello").First(), &visual);
}

TEST_F(Views, MayBeMissingOrLinkedByTheirKind) {
    CreateVisual("Press", LogicType::Storage, "a");
    Entity& house = CreateVisual("Press", LogicType::Building, "b");
    CreateVisual("Mill", LogicType::Storage, "c");
    // Nothing matches Dock. Unlike LinkViewsToLogic this does not throw, and it leaves the
    // building with a list that holds no view.
    _contexts.Visual.TryLinkViewsToLogic(_building, DbEntityId("Dock"), LogicType::None);
    EXPECT_TRUE(_building.Has<CVisualERef>());
    EXPECT_FALSE(VisualContext::HasView<VBubble>(_building));

    // By kind alone the id does not count, so the storages of both Press and Mill are linked.
    _contexts.Visual.LinkViewsToLogic(_building, LogicType::Storage);
    // The house is given twice and listed once. This call fills only the building's side: the
    // house gets no link back.
    VisualContext::PopulateLogicRefsDistinct(_building, std::vector{&house, &house});
    EXPECT_THAT(BubblesOf(_building), ElementsAre("a", "c", "b"));
    EXPECT_FALSE(house.Has<VLogicERef>());
}

TEST_F(Views, GoWithTheMission) {
    const auto container = Container::Create();
    _contexts.Bind(*container);
    auto& system = container->Get<SystemContext>();
    // Weak references turn false once their entity is gone, so they show what RemoveAll spared:
    // the session in the system context remains, the view does not.
    EntityWeakRef session = system.CreateEntity(), visual = container->Get<VisualContext>().CreateEntity();
    container->Get<EcsContexts>().RemoveAll();
    EXPECT_TRUE(session);
    EXPECT_FALSE(visual);
    EXPECT_EQ(container->Get<GameContext>().Count(), 0);
}
