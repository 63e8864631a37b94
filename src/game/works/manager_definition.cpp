/*
 * Looks up a manager's levels and names the manager in logs.
 */
#include "game/works/manager_definition.h"

#include "base/log.h"
#include "core/collections.h"
#include "core/types/enums.h"

namespace Client {

const ManagerLevelDefinition* ManagerDefinition::GetLevel(int levelId, bool forceExisting) const {
    // Level ids count from 1 and the vector from 0: ids 0 and 1 both read index 0, id 3 reads
    // index 2.
    const int index = levelId == 0 ? 0 : levelId - 1;
    if (IsValidIndex(Levels, index)) return &Levels[index];
    if (forceExisting) Log::Error("{0}: Cannot find level #{1}", *this, index);
    return nullptr;
}

std::string ToText(const ManagerDefinition& manager) {
    return Text::Format("[#{0} {1} {2}]", manager.Id, manager.SlotId, Enums::Name(manager.CardType));
}

} // namespace Client
