/*
 * Pins down the edge cases of the collection helpers: what a failed search returns, what an empty
 * queue does, and how sorting treats equal keys. The helpers are tried on vectors, a deque, a
 * filtered view and owning pointers.
 */
#include "core/collections.h"

#include <gmock/gmock.h>

#include <deque>
#include <memory>
#include <string>

using namespace Vantor;
using testing::ElementsAre;

TEST(Collections, PositionsAreFoundOrMinusOne) {
    const std::vector<std::string> list = {"boat", "crane", "truck", "crane"};
    const auto isCrane = [](const std::string& name) { return name == "crane"; };
    EXPECT_EQ(IndexOf(list, "truck"), 2);
    EXPECT_EQ(IndexOf(list, "ship"), -1);
    EXPECT_EQ(IndexOf(list, isCrane), 1);
    EXPECT_EQ(LastIndexOf(list, isCrane), 3);
    // A pointer to a member function serves as the condition too, and no name here is empty.
    EXPECT_EQ(LastIndexOf(list, &std::string::empty), -1);

    EXPECT_TRUE(IsValidIndex(list, 3));
    EXPECT_FALSE(IsValidIndex(list, 4));
    EXPECT_FALSE(IsValidIndex(list, -1));
}

TEST(Collections, ElementsGoInOnceAndComeOutAtBothEnds) {
    std::deque<std::string> queue = {"a", "b"};
    AddOnce(queue, "c");
    // Already in the queue, so it is not added again and "c" stays last.
    AddOnce(queue, "a");
    EXPECT_EQ(RemoveFirst(queue), "a");
    EXPECT_EQ(RemoveLast(queue), "c");
    EXPECT_THAT(queue, ElementsAre("b"));
    queue.clear();
    EXPECT_THROW(RemoveFirst(queue), OutOfRangeError);
    EXPECT_THROW(RemoveLast(queue), OutOfRangeError);
}

TEST(Collections, AreSortedByAKeyAndLeaveEqualElementsInTheirOrder) {
    std::vector<std::string> list = {"rope", "oar", "net", "sail", "buoy", "gem"};
    StableSort(list, &std::string::size);
    EXPECT_THAT(list, ElementsAre("oar", "net", "gem", "rope", "sail", "buoy"));
    // The reversed comparison still keeps equal sizes in the order they had, so the result is not
    // the first list read backwards: "rope" stays ahead of "sail".
    StableSort(list, &std::string::size, std::greater());
    EXPECT_THAT(list, ElementsAre("rope", "sail", "buoy", "oar", "net", "gem"));
}

TEST(Collections, AreMappedAndSearchedByType) {
    const std::vector<int> list = {1, 2, 3, 4};
    const auto isEven = [](int x) { return x % 2 == 0; };
    // The filter leaves 2 and 4, which become 1 and 2.
    EXPECT_THAT(SelectToArray(list | std::views::filter(isEven), [](int x) { return x * 0.5; }), ElementsAre(1, 2));

    struct Screen {
        virtual ~Screen() = default;
    };
    struct Shop : Screen {};
    struct Map : Screen {};
    // Both searches meet the null pointer first and have to pass over it, also when nothing
    // matches.
    std::vector<std::unique_ptr<Screen>> screens(2); // the first is gone
    screens[1] = std::make_unique<Shop>();
    EXPECT_EQ(FirstOrDefaultType<Shop>(screens), screens[1].get());
    EXPECT_EQ(FirstOrDefaultType<Map>(screens), nullptr);
}
