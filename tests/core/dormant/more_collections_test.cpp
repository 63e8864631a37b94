/*
 * Checks helpers for lists and an enumerator that can look one element ahead. The list tests go
 * through matches, lists without a match and empty lists, because these end differently: in a
 * value, in nothing or in an exception. Several checks compare addresses to show that a result
 * refers to the element in the list and is no copy.
 */
#include "core/dormant/more_collections.h"
#include "core/dormant/peekable_enumerator.h"
#include "harness/checks/error_of.h"

#include <gmock/gmock.h>

#include <memory>

using namespace Vantor;
using testing::ElementsAre;

namespace {

// The virtual destructor makes the type polymorphic, so the real type can be found through a
// pointer to Boat.
struct Boat {
    virtual ~Boat() = default;
};
struct Tug : Boat {
    explicit Tug(bool isFree) : IsFree(isFree) {}
    bool IsFree;
};

bool IsEven(int number) { return number % 2 == 0; }

} // namespace

TEST(MoreCollections, ChangesListsByPredicates) {
    std::vector numbers{1, 2};
    // Adds 4, 6 and 7, since 2 is there already and the second 4 comes too late. Then 2 and 6 are
    // removed, and 4 is found without calling the maker.
    AddRangeOnce(numbers, std::vector{2, 4, 4, 6, 7});
    EXPECT_EQ(RemoveFirst(numbers, IsEven), 2);
    EXPECT_EQ(RemoveLast(numbers, IsEven), 6);
    EXPECT_EQ(GetOrAddValue(numbers, IsEven, [] { return 8; }), 4);
    EXPECT_THAT(numbers, ElementsAre(1, 4, 7));

    numbers = {1};
    EXPECT_EQ(RemoveFirst(numbers, IsEven), std::nullopt);
    // The result is a reference into the list, so the 8 just added becomes 10 there.
    GetOrAddValue(numbers, IsEven, [] { return 8; }) += 2;
    EXPECT_THAT(numbers, ElementsAre(1, 10));
    numbers.clear();
    // An empty list is an error here, whereas a list without a match above gives nullopt.
    EXPECT_THROW(RemoveLast(numbers, IsEven), OutOfRangeError);
    EXPECT_EQ(GetOrAddValue(numbers, IsEven), 0);
}

TEST(MoreCollections, FindTheNearestPosition) {
    const std::vector list{5, 6, 7, 8};
    EXPECT_EQ(ClampIndex(list, -3), 0);
    EXPECT_EQ(ClampIndex(list, 2), 2);
    EXPECT_EQ(ClampIndex(list, 4), 3);
    // An empty list has no position to clamp to, hence -1.
    EXPECT_EQ(ClampIndex(std::vector<int>(), 0), -1);
}

TEST(MoreCollections, PutsElementsWhereTheySay) {
    const auto tens = [](int number) { return number / 10; };
    // 3 and 5 both go to position 0, where the later one wins. Nothing goes to position 1, so it
    // keeps 0.
    EXPECT_THAT(MapToArray(std::vector{21, 3, 5}, 3, tens, std::negate()), ElementsAre(-5, 0, -21));
    EXPECT_EQ(ErrorOf([&] { MapToArray(std::vector{30}, 3, tens, tens); }), "3 is not valid for array [0..2]");
}

TEST(MoreCollections, MinByGivesTheFirstOfTheSmallest) {
    const std::vector<std::string> words{"tide", "ebb", "sea"}, none;
    int asked = 0;
    const auto length = [&](const std::string& word) {
        ++asked;
        return word.size();
    };
    EXPECT_EQ(&MinBy(words, length), &words[1]);
    // One call per word: the key of the best word so far is kept, not asked for again.
    EXPECT_EQ(asked, 3);
    EXPECT_EQ(MinBy(words, length, std::greater()), "tide");
    EXPECT_THROW(MinBy(none, length), InvalidOperationError);
}

TEST(MoreCollections, KnowsWhatObjectsReallyAre) {
    const std::vector<std::shared_ptr<Boat>> boats{
        std::make_shared<Boat>(), std::make_shared<Tug>(false), std::make_shared<Tug>(true)};
    // The first Tug is passed over because the predicate is false for it.
    EXPECT_EQ(FirstOrDefaultType<Tug>(boats, &Tug::IsFree), boats[2].get());
    EXPECT_EQ(DumpTypes(boats), "[Boat,Tug,Tug]");
}

TEST(PeekableEnumerator, LooksAheadWithoutMoving) {
    const std::vector<std::string> list{"a", "b"};
    PeekableEnumerator words(list);
    std::string text;
    while (words.MoveNext()) text += (words.Peek() ? *words.Peek() : "-") + words.Current();
    // At "a" the next word is "b", giving "ba"; at "b" nothing follows, giving "-b".
    EXPECT_EQ(text, "ba-b");
    words.Reset();
    EXPECT_EQ(words.Peek(), &list[0]);
}
