#pragma once

#include "base/error.h"

#include <algorithm>
#include <concepts>
#include <functional>
#include <iterator>
#include <ranges>
#include <utility>
#include <vector>

// What the standard algorithms leave out, or say in more words than the thought has. Positions are int, and -1 is none.
namespace Vantor {

// Positions

template <class List> bool IsValidIndex(const List& list, int index) { return index >= 0 && index < std::ssize(list); }

// Where an item stands, or the first element that a predicate holds for.
template <class List, class T> int IndexOf(const List& list, const T& itemOrPredicate) {
    const auto end = std::ranges::end(list);
    auto found = std::ranges::begin(list);
    if constexpr (std::predicate<const T&, std::ranges::range_reference_t<const List>>)
        found = std::ranges::find_if(found, end, std::cref(itemOrPredicate));
    else
        found = std::ranges::find(found, end, itemOrPredicate);
    return found == end ? -1 : static_cast<int>(std::ranges::distance(std::ranges::begin(list), found));
}
template <class List, class Predicate> int LastIndexOf(const List& list, Predicate predicate) {
    int index = static_cast<int>(std::ssize(list)) - 1;
    while (index >= 0 && !std::invoke(predicate, list[index])) --index;
    return index;
}

// Changes

// Adds the item at the end, unless the list has an equal one.
template <class List, class T> void AddOnce(List& list, T&& item) {
    if (std::ranges::find(list, item) == list.end()) list.push_back(std::forward<T>(item));
}

// Puts short lists in the order of a key, and leaves elements with equal keys in theirs. The library's stable_sort
// would do, but compilers warn of it.
template <class List, class Key, class Less = std::less<>> void StableSort(List& list, Key key, Less less = {}) {
    for (auto next = list.begin(); next != list.end(); ++next)
        std::rotate(std::ranges::upper_bound(list.begin(), next, std::invoke(key, *next), less, key), next, next + 1);
}

// Take an element out of the list. An empty list throws OutOfRangeError.
template <class List> auto RemoveFirst(List& list) {
    if (list.empty()) throw OutOfRangeError("List is empty!");
    auto item = std::move(list.front());
    list.erase(list.begin());
    return item;
}
template <class List> auto RemoveLast(List& list) {
    if (list.empty()) throw OutOfRangeError("List is empty!");
    auto item = std::move(list.back());
    list.pop_back();
    return item;
}

// Selections

// What the selector makes of every element; it may also be a member: SelectToArray(orders, &Order::Id)
template <class List, class Selector> auto SelectToArray(List&& list, Selector selector) {
    std::vector<std::decay_t<std::invoke_result_t<Selector&, std::ranges::range_reference_t<List>>>> results;
    if constexpr (std::ranges::sized_range<List>) results.reserve(std::ranges::size(list));
    for (auto&& element : list) results.push_back(std::invoke(selector, element));
    return results;
}

// The first object in a list of pointers that is a T, or null.
template <class T, class List> T* FirstOrDefaultType(const List& list) {
    for (const auto& object : list) {
        if (T* found = object ? dynamic_cast<T*>(&*object) : nullptr) return found;
    }
    return nullptr;
}

} // namespace Vantor
