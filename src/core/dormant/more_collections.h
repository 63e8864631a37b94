#pragma once

#include "base/text/text.h"
#include "base/text/type_name.h"
#include "core/collections.h"

#include <optional>
#include <string>

// Operations on lists that are wanted less often than those of collections.h.
namespace Vantor {

// The nearest valid position; -1 for an empty list.
template <class List> int ClampIndex(const List& list, int index) {
    return std::min(std::max(index, 0), static_cast<int>(std::ssize(list)) - 1);
}

// Adds those of the others that the list lacks, in their order.
template <class List, class Others> void AddRangeOnce(List& list, const Others& others) {
    for (const auto& item : others) AddOnce(list, item);
}

// The first element that the predicate holds for. Where there is none, a new one is added.
template <class List, class Predicate, std::invocable Creator>
auto& GetOrAddValue(List& list, Predicate predicate, Creator create) {
    const auto found = std::ranges::find_if(list, predicate);
    return found != list.end() ? *found : list.emplace_back(create());
}
template <class List, class Predicate> auto& GetOrAddValue(List& list, Predicate predicate) {
    return GetOrAddValue(list, predicate, [] { return typename List::value_type(); });
}

namespace Detail {

template <class List> std::optional<typename List::value_type> TakeOut(List& list, int index) {
    if (list.empty()) throw OutOfRangeError("List is empty!");
    if (index < 0) return {};
    auto item = std::move(list[index]);
    list.erase(list.begin() + index);
    return item;
}

} // namespace Detail

// Take out an element that the predicate holds for; nothing where there is none. An empty list throws OutOfRangeError.
template <class List, class Predicate> auto RemoveFirst(List& list, Predicate predicate) {
    return Detail::TakeOut(list, IndexOf(list, predicate));
}
template <class List, class Predicate> auto RemoveLast(List& list, Predicate predicate) {
    return Detail::TakeOut(list, LastIndexOf(list, predicate));
}

// The first of the elements with the smallest key; each is asked for its key once. An empty list throws
// InvalidOperationError.
template <class List, class Selector, class Less = std::less<>>
auto& MinBy(List& list, Selector selector, Less less = {}) {
    auto next = list.begin();
    if (next == list.end()) throw InvalidOperationError("Sequence contains no elements");
    auto* best = &*next;
    auto smallest = std::invoke(selector, *best);
    while (++next != list.end()) {
        auto key = std::invoke(selector, *next);
        if (!less(key, smallest)) continue;
        smallest = std::move(key);
        best = &*next;
    }
    return *best;
}

// The first object in a list of pointers that is a T and that the predicate holds for, or null.
template <class T, class List, class Predicate> T* FirstOrDefaultType(const List& list, Predicate predicate) {
    for (const auto& object : list) {
        T* found = object ? dynamic_cast<T*>(&*object) : nullptr;
        if (found && std::invoke(predicate, *found)) return found;
    }
    return nullptr;
}

// What the selector makes of every element, each at the position that the element names; a later one wins. A position
// outside the array throws OutOfRangeError.
template <class List, class Index, class Selector>
auto MapToArray(const List& list, int size, Index getIndex, Selector selector) {
    std::vector<std::decay_t<std::invoke_result_t<Selector&, std::ranges::range_reference_t<const List>>>> results(
        size);
    for (const auto& element : list) {
        const int index = std::invoke(getIndex, element);
        if (!IsValidIndex(results, index))
            throw OutOfRangeError(Text::Format("{0} is not valid for array [0..{1}]", index, size - 1));
        results[index] = std::invoke(selector, element);
    }
    return results;
}

// The classes that the objects in a list of pointers really are: "[FreePrice,VideoPrice]"
template <class List> std::string DumpTypes(const List& list) {
    const auto name = [](const auto& pointer) {
        const auto& object = *pointer;
        return TypeName(typeid(object));
    };
    return "[" + Text::Join(SelectToArray(list, name), ",") + "]";
}

} // namespace Vantor
