/*
 * Fills one list of a matcher with slots, ascending and without repeats, so that matchers that
 * name the same classes in another order compare equal.
 */
#include "ecs/entities/matcher.h"

#include "base/text/type_name.h"
#include "ecs/errors.h"

#include <algorithm>

namespace QEcs {

Matcher& Matcher::Put(Slots& list, std::initializer_list<const ComponentPlace*> places) {
    list = {};
    for (const ComponentPlace* place : places) {
        if (place->Slot == 0) {
            throw ComponentIsNotInContextException(TypeName(place->Class) + " is not in any Context",
                "Either it is not described, or there are no contexts yet.");
        }
        if (std::ranges::count(list, place->Slot) == 0) list.All.at(list.Count++) = place->Slot;
    }
    // Slots 7, 3, 7 become 3, 7 with a Count of 2.
    std::sort(list.All.begin(), list.All.begin() + list.Count);
    return *this;
}

} // namespace QEcs
