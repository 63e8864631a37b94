/*
 * Checks which entities a group holds, in what order, and what a walk over it meets when members
 * come and go. The fixture creates its group before the entities, so members arrive through
 * changes and not through an initial search. The four entities get levels equal to their creation
 * indices, which lets the tests fetch the entity of level 2 by its index 2.
 */
#include "world.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace World;
using testing::ElementsAre;

namespace {

class Groups : public testing::Test {
protected:
    Groups() {
        for (int level = 1; level <= 4; ++level) _game.CreateEntity().Set<CLevel>(level);
    }

    std::vector<int> Levels() const {
        std::vector<int> levels;
        for (const Entity& entity : _all) levels.push_back(entity.GetValue<CLevel>());
        return levels;
    }

    Contexts _contexts;
    Context& _game = _contexts.Game;
    Group& _all = _game.AllOf<CLevel>();
};

} // namespace

TEST_F(Groups, MembersMatch) {
    Group& allOf = _game.AllOf<CLevel, COpened, CTitle>();
    Group& anyOf = _game.AnyOf<COpened, CTitle>();
    Group& mixed = _game.GetGroup(Matcher().AllOf<CLevel>().AnyOf<COpened, CTitle>().NoneOf<COwner, CIncome>());
    // The names are sorted within each part, although COwner was given before CIncome.
    EXPECT_EQ(mixed.Name(), "Group(AllOf(CLevel).AnyOf(COpened, CTitle).NoneOf(CIncome, COwner))");

    Entity& entity = *_all.First();
    const auto counts = [&] { return std::vector{allOf.Count(), anyOf.Count(), mixed.Count()}; };
    EXPECT_THAT(counts(), ElementsAre(0, 0, 0));
    entity.Add<COpened>();
    EXPECT_THAT(counts(), ElementsAre(0, 1, 1));
    entity.Add<CTitle>();
    EXPECT_THAT(counts(), ElementsAre(1, 1, 1));
    entity.Remove<COpened>();
    EXPECT_THAT(counts(), ElementsAre(0, 1, 1));
    entity.Add<COwner>();
    // The owner is excluded from the mixed group alone; the group of any title or flag keeps the
    // entity.
    EXPECT_THAT(counts(), ElementsAre(0, 1, 0));
    entity.Destroy();
    EXPECT_THAT(counts(), ElementsAre(0, 0, 0));
}

TEST_F(Groups, KeepAnOrder) {
    _game.GetEntity(2)->Destroy();
    EXPECT_THAT(Levels(), ElementsAre(1, 3, 4));
    _game.CreateEntity().Set<CLevel>(5); // in the place of the one that left last
    _game.CreateEntity().Set<CLevel>(6);
    // Level 5 fills the gap left by level 2, and level 6 finds no gap and goes to the end.
    EXPECT_THAT(Levels(), ElementsAre(1, 5, 3, 4, 6));
}

TEST_F(Groups, AWalkReachesThoseWhoWereThereAndStillAre) {
    std::vector<int> reached;
    for (Entity& entity : _all) {
        const int level = entity.GetValue<CLevel>();
        reached.push_back(level);
        if (level == 1) _game.GetEntity(2)->Destroy();
        if (level == 3) _game.GetEntity(4)->Remove<CLevel>();
        _game.CreateEntity().Set<CLevel>(10 + level); // in the memory or the place of one that was yet to come
    }
    // Level 11 takes the gap of 2 and level 13 that of 4, both ahead of the walk, yet neither is
    // visited. Since each step creates a member, a walk that included new ones would not end.
    EXPECT_THAT(reached, ElementsAre(1, 3));
    EXPECT_THAT(Levels(), ElementsAre(1, 11, 3, 13));

    for (Entity& entity : _all) entity.Destroy();
    EXPECT_TRUE(_all.IsEmpty());
    EXPECT_EQ(_all.First(), nullptr);
}
