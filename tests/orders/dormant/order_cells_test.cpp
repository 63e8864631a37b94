/*
 * Checks how a table cell becomes the bounds of a reward: the least number, and one more than the
 * greatest, so 3/7 gives 3 and 8.
 */
#include "core/dormant/tables/raw_table.h"
#include "orders/dormant/order_cells.h"

#include <gmock/gmock.h>

using namespace Client;
using testing::Pair;

TEST(OrderCells, HoldTheLeastAndTheMostOfAReward) {
    const auto read = [](OrderCell cell) {
        const auto row = OrderRewardsFromCells(DbEntityId("1"), TradeOrderSize::Big, "A", cell, "B", {}, {});
        return std::pair(row.MinRewardFirst, row.MaxRewardFirst);
    };
    EXPECT_THAT(read("3/7"), Pair(3, 8));
    EXPECT_THAT(read("5"), Pair(5, 6));
    // Empty parts at the slashes are passed over, and the 4 in the middle has no effect.
    EXPECT_THAT(read("/2/4/9/"), Pair(2, 10));
    EXPECT_THAT(read({}), Pair(0, 0));
    EXPECT_THROW(read("3-7"), RowValueException);
}
