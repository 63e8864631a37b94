/*
 * Sorts the slots of a matcher's lists and tests entities against them, with 0 standing for an
 * unused place.
 */
#include "ecs/matcher.h"

#include "base/type_name.h"
#include "ecs/entity.h"
#include "ecs/errors.h"

#include <algorithm>

namespace QEcs {

Matcher& Matcher::Put(Slots& list, Slots slots) {
    // 0 minus 1 wraps to the largest unsigned value, so 7, 3, 0 become 3, 7, 0.
    std::ranges::sort(slots, {}, [](int slot) { return static_cast<unsigned>(slot) - 1; }); // so 0 comes last
    list = slots;
    return *this;
}

bool Matcher::Matches(const Entity& entity) const {
    const auto has = [&](int slot) { return entity._slots[slot] != nullptr; }; // slot 0 is empty on every entity
    const auto hasOrUnused = [&](int slot) { return slot == 0 || has(slot); };
    // As zeros come last, a first slot of 0 means that the AnyOf list is empty.
    return std::ranges::all_of(_allOf, hasOrUnused) && (_anyOf[0] == 0 || std::ranges::any_of(_anyOf, has)) &&
           std::ranges::none_of(_noneOf, has);
}

void Matcher::ThrowNotDescribed(const std::type_info& component) {
    throw ComponentIsNotInContextException(
        TypeName(component) + " is not in any Context", "Either it is not described, or there are no contexts yet.");
}

} // namespace QEcs
