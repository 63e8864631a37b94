#pragma once

#include "ecs/components/dictionary.h"
#include "ecs/entities/entity_ref.h"

#include <compare>
#include <concepts>
#include <vector>

namespace QEcs {

// Entities consist of components: plain data, mostly declared in one line.
//
//     struct COpened : IComponent {};                  // a flag: what counts is whether it is there
//     struct CLevelIncome : ValueComponent<int> {};
//     struct COwner : EntityRefComponent {};
//     struct CSummaryIncomePerSec : ValueComponent<double>, IUnique {};
//
// The feature's types.cpp lists each class once more, see DescribeComponents. A component begins as its class says, and
// is gone when its entity loses it: nobody keeps a pointer to one.
struct IComponent {};

// A context has at most one component of such a class, and it is read and written through the context.
struct IUnique {};

// A ContextObserver shows the entities that have such a component together.
struct IComponentWithParentInHierarchy {};

template <class T> struct ValueComponent : IComponent {
    T Value{};
};

// They are ordered as their values are.
template <std::three_way_comparable T> auto operator<=>(const ValueComponent<T>& a, const ValueComponent<T>& b) {
    return a.Value <=> b.Value;
}

template <class T> using ListComponent = ValueComponent<std::vector<T>>;
template <class Key, class Value> using DictionaryComponent = ValueComponent<Dictionary<Key, Value>>;
using EntityRefComponent = ValueComponent<EntityWeakRef>;
using EntityListComponent = ValueComponent<EntityList>;

template <class T>
concept Component = std::derived_from<T, IComponent>;
template <class T>
concept UniqueComponent = Component<T> && std::derived_from<T, IUnique>;

// The type of a component's value.
template <Component T> using ValueOf = decltype(T::Value);

} // namespace QEcs

// The game speaks of entities as it speaks of texts and events.
namespace Client {
using namespace QEcs;
}
