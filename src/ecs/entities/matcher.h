#pragma once

#include "ecs/entities/entity.h"

#include <algorithm>
#include <array>

namespace QEcs {

// Which entities make a group: those with all components of one list, any of a second, and none of a third. A list that
// is left out asks for nothing.
//
//     Group& running = context.GetGroup(Matcher().AllOf<CTimer>().NoneOf<CTimerPaused>());
class Matcher {
public:
    // Up to six each.
    template <Component... T> Matcher& AllOf() { return Put(_allOf, {&PlaceOf<T>...}); }
    template <Component... T> Matcher& AnyOf() { return Put(_anyOf, {&PlaceOf<T>...}); }
    template <Component... T> Matcher& NoneOf() { return Put(_noneOf, {&PlaceOf<T>...}); }
    Matcher& AllOf(const ComponentPlace& place) { return Put(_allOf, {&place}); } // a class known only by its place

    bool Matches(const Entity& entity) const {
        const auto has = [&](int slot) { return entity._slots[slot] != nullptr; };
        return std::ranges::all_of(_allOf, has) && (_anyOf.Count == 0 || std::ranges::any_of(_anyOf, has)) &&
               std::ranges::none_of(_noneOf, has);
    }
    bool operator==(const Matcher&) const = default;

private:
    friend class Context;

    // Component classes by their slots, in ascending order.
    struct Slots {
        std::array<int, 6> All{};
        int Count = 0;

        const int* begin() const { return All.data(); }
        const int* end() const { return All.data() + Count; }
        bool operator==(const Slots&) const = default;
    };

    Matcher& Put(Slots& list, std::initializer_list<const ComponentPlace*> places);

    Slots _allOf, _anyOf, _noneOf;
};

} // namespace QEcs
