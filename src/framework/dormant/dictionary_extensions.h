#pragma once

#include "ecs/components/dictionary.h"

#include <vector>

namespace Vantor {

// Merges tables whose values add up, such as the incomes of buildings. The keys stand in the order in which they first
// appear; `sum` makes one value of the list of those that a key has, even where that is just one.
template <class Key, class Value, class Sum>
QEcs::Dictionary<Key, Value> Compile(
    const QEcs::Dictionary<Key, Value>& first, const QEcs::Dictionary<Key, Value>& second, Sum sum) {
    QEcs::Dictionary<Key, Value> merged;
    for (const auto& [key, value] : first) {
        std::vector<Value> values{value};
        if (const Value* other = second.Find(key)) values.push_back(*other);
        merged.Set(key, sum(values));
    }
    for (const auto& [key, value] : second) {
        if (!first.Find(key)) merged.Set(key, sum(std::vector<Value>{value}));
    }
    return merged;
}

template <class Key, class Value, class Sum>
QEcs::Dictionary<Key, Value> Compile(const std::vector<QEcs::Dictionary<Key, Value>>& tables, Sum sum) {
    QEcs::Dictionary<Key, Value> merged;
    for (const auto& table : tables) merged = Compile(merged, table, sum);
    return merged;
}

} // namespace Vantor
