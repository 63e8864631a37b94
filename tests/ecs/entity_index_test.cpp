/*
 * Checks the indices that find entities of a group by a key computed from their components. An
 * index follows its group while it is active, is empty after Deactivate, and is filled from the
 * group's present members by Activate. EntityIndex lets many entities share a key and one entity
 * have several, whereas PrimaryEntityIndex accepts one entity for each key.
 */
#include "ecs/dormant/primary_entity_index.h"
#include "harness/checks/log_lines.h"
#include "world.h"

#include <gmock/gmock.h>

using namespace World;
using testing::ElementsAre;
using testing::HasSubstr;

TEST(EntityIndex, KnowsAnEntityBySeveralKeysWhileItIsActive) {
    Contexts contexts;
    Context& game = contexts.Game;
    const auto make = [&] {
        return std::make_unique<EntityIndex<int>>("Near", game.AllOf<CLevel>(),
            [](const Entity& entity) { return std::vector{entity.GetValue<CLevel>(), entity.GetValue<CLevel>() + 1}; });
    };
    game.AddEntityIndex(make());
    EXPECT_THROW(game.AddEntityIndex(make()), ContextEntityIndexDoesAlreadyExistException);
    EXPECT_THROW(game.GetEntityIndex("Far"), ContextEntityIndexDoesNotExistException);
    auto& index = dynamic_cast<EntityIndex<int>&>(game.GetEntityIndex("Near"));
    const auto counts = [&] {
        return std::vector{index.GetEntities(0).Count(), index.GetEntities(1).Count(), index.GetEntities(2).Count()};
    };

    game.CreateEntity().Set<CLevel>(1);
    EXPECT_THAT(counts(), ElementsAre(0, 1, 1));
    index.Deactivate();
    game.CreateEntity().Set<CLevel>(0);
    EXPECT_THAT(counts(), ElementsAre(0, 0, 0));
    index.Activate();
    // Activate also finds the entity made in the meantime, so that key 1 now leads to both.
    EXPECT_THAT(counts(), ElementsAre(1, 2, 1));
}

TEST(EntityIndex, MayBeDeactivatedDuringAWalkOverIt) {
    Contexts contexts;
    EntityIndex<int> index(
        "Levels", contexts.Game.AllOf<CLevel>(), [](const Entity& entity) { return entity.GetValue<CLevel>(); });
    for (int i = 0; i < 3; ++i) contexts.Game.CreateEntity().Set<CLevel>(1);

    const EntityList& walked = index.GetEntities(1);
    int met = 0;
    for ([[maybe_unused]] const Entity& entity : walked) {
        ++met;
        index.Deactivate();
    }
    // Deactivating empties the list being walked, so the walk ends after its first step. The list
    // object itself stays, and references to it remain usable.
    EXPECT_EQ(met, 1);
    EXPECT_EQ(&index.GetEntities(1), &walked);
}

TEST(PrimaryEntityIndex, LeavesAKeyToTheFirst) {
    Contexts contexts;
    const LogLines errors;
    PrimaryEntityIndex<std::string> index(
        "Titles", contexts.Game.AllOf<CTitle>(), [](const Entity& entity) { return entity.GetValue<CTitle>(); });
    Entity &first = contexts.Game.CreateEntity(), &second = contexts.Game.CreateEntity();
    first.Set<CTitle>("Gull");
    second.Set<CTitle>("Gull");
    // The conflict arises in a handler of the group, so Set does not throw and the error goes to
    // the log. Activate, called directly, does throw.
    EXPECT_THAT(errors.Lines.at(0), HasSubstr("Entity for key 'Gull' already exists!"));
    EXPECT_THROW(index.Activate(), EntityIndexException);
    second.Destroy();
    // The end of the second entity must not take away the key, which belongs to the first.
    EXPECT_EQ(index.GetEntity("Gull"), &first);
    EXPECT_EQ(index.GetEntity("Tern"), nullptr);
}
