#pragma once

#include "ecs/component_place.h"

#include <array>
#include <typeinfo>

namespace QEcs {

// Which entities make a group: those with all components of one list, any of a second, and none of a third. A list that
// is left out asks for nothing.
//
//     Group& running = context.GetGroup(Matcher().AllOf<CTimer>().NoneOf<CTimerPaused>());
class Matcher {
public:
    template <Component... T> Matcher& AllOf() { return Put(_allOf, {SlotFor<T>()...}); }
    template <Component... T> Matcher& AnyOf() { return Put(_anyOf, {SlotFor<T>()...}); }
    template <Component... T> Matcher& NoneOf() { return Put(_noneOf, {SlotFor<T>()...}); }

    bool Matches(const Entity& entity) const;
    bool operator==(const Matcher&) const = default;

private:
    friend class Context;
    using Slots = std::array<int, 6>; // ascending; the unused rest is 0

    template <Component T> static int SlotFor() {
        if (PlaceOf<T>.Slot == 0) ThrowNotDescribed(typeid(T));
        return PlaceOf<T>.Slot;
    }
    [[noreturn]] static void ThrowNotDescribed(const std::type_info& component);
    Matcher& Put(Slots& list, Slots slots);

    Slots _allOf{}, _anyOf{}, _noneOf{};
};

} // namespace QEcs
