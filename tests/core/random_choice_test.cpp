#include "core/random_choice.h"
#include "core/values/range.h"

#include <gmock/gmock.h>

#include <limits>
#include <map>
#include <set>

using namespace Vantor;
using testing::AllOf;
using testing::ElementsAre;
using testing::Ge;
using testing::IsEmpty;
using testing::Le;
using testing::UnorderedElementsAreArray;

namespace {

class RandomChoice : public testing::Test {
protected:
    RandomChoice() { Random::Global() = Random(1); }
    ~RandomChoice() override { Random::Global() = Random(0); }
};

} // namespace

TEST_F(RandomChoice, EveryItemHasItsChance) {
    std::vector<int> list = {0, 1, 2, 3};
    std::map<std::vector<int>, int> orders;
    for (int i = 0; i < 24'000; ++i) {
        std::vector<int> shuffled = list;
        Shuffle(shuffled);
        ++orders[shuffled];
    }
    EXPECT_EQ(orders.size(), 24u);
    for (const auto& [order, count] : orders) EXPECT_THAT(count, AllOf(Ge(850), Le(1150)));

    std::set<int> drawn;
    for (int i = 0; i < 100; ++i) drawn.insert(RandomItem(list));
    EXPECT_THAT(drawn, UnorderedElementsAreArray(list));
    RandomItem(list) = 7;
    EXPECT_THAT(list, testing::Contains(7));

    list.clear();
    EXPECT_EQ(RandomIndex(list), -1);
    EXPECT_THROW(RandomItem(list), OutOfRangeError);
}

TEST_F(RandomChoice, SeveralItemsAreAllDifferent) {
    const std::vector<int> list = {0, 1, 2, 3, 4};
    for (int i = 0; i < 100; ++i) {
        const std::vector<int> items = RandomItems(list, 3);
        ASSERT_EQ(std::set(items.begin(), items.end()).size(), 3u);
    }
    EXPECT_THAT(RandomItems(list, 9), UnorderedElementsAreArray(list));
    EXPECT_THAT(RandomItems(list, -1), IsEmpty());
}

TEST_F(RandomChoice, WeightsAreShares) {
    const std::vector<float> weights = {0, 1, 0, 3, 0};
    std::map<float, int> chosen;
    for (int i = 0; i < 4000; ++i) ++chosen[GetWeightedRandom(weights, std::identity())];
    EXPECT_EQ(chosen[0], 0);
    EXPECT_THAT(chosen[1], AllOf(Ge(850), Le(1150)));
    EXPECT_EQ(&GetWeightedRandom(weights, [](float, int index) { return index == 1 ? 1.f : 0.f; }), &weights[1]);

    Random::Global() = Random([] { return ~0ull; });
    EXPECT_EQ(&GetWeightedRandom(weights, std::identity()), &weights.back()); // the whole sum was drawn
    const std::vector<float> none;
    EXPECT_THROW(GetWeightedRandom(none, std::identity()), Error);
}

TEST_F(RandomChoice, RangesIncludeBothBounds) {
    std::set<int> drawn;
    for (int i = 0; i < 100; ++i) drawn.insert(Range(-1, 1).GetRandom());
    EXPECT_THAT(drawn, ElementsAre(-1, 0, 1));

    constexpr int lowest = std::numeric_limits<int>::min(), highest = std::numeric_limits<int>::max();
    Random::Global() = Random([] { return ~0ull; });
    EXPECT_EQ(Range(lowest, highest).GetRandom(), highest);
    EXPECT_EQ(RangeF(1, 2.5f).GetRandom(), 2.5f);
    Random::Global() = Random([] { return 0; });
    EXPECT_EQ(Range(lowest, highest).GetRandom(), lowest);
}
