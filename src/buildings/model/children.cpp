/*
 * Makes child ids from a building's slot, and tells whether a sector's traps are all open.
 */
#include "buildings/model/children.h"

#include <algorithm>

namespace Client {

// The entity must be a building, since its slot is used without a check for null.
DbEntityId ChildIdOf(const Entity& building, int index) {
    return DbEntityId(Text::Format("{0}@{1}", GetBuildingSlotDef(building)->SlotId, index));
}

// For an empty list the answer is true.
bool HasAllItsTraps(const Entity& sector) {
    return std::ranges::all_of(sector.GetValue<CSectorGPoints>(), &Entity::Has<COpened>);
}

} // namespace Client
