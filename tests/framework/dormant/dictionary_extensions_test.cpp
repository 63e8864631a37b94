/*
 * Merges tables by collecting the values of each key and passing them to a callback, here a sum: b
 * is 2 + 3 = 5, a is 1 + 6 = 7 and c stays 4.
 */
#include "framework/dormant/dictionary_extensions.h"

#include <gmock/gmock.h>

#include <numeric>

TEST(DictionaryExtensions, TablesAddUpInTheOrderOfTheirKeysFirstAppearance) {
    std::vector<QEcs::Dictionary<char, int>> tables(3);
    tables[0].Set('b', 2);
    tables[1].Set('a', 1);
    tables[1].Set('b', 3);
    tables[2].Set('c', 4);
    tables[2].Set('a', 6);
    const auto total = Vantor::Compile(
        tables, [](const std::vector<int>& values) { return std::reduce(values.begin(), values.end()); });
    EXPECT_EQ(
        std::vector(total.begin(), total.end()), (std::vector<std::pair<char, int>>{{'b', 5}, {'a', 7}, {'c', 4}}));
}
