/*
 * Splits the managers of a slot by card type, and names the slot in logs.
 */
#include "game/works/mission_slot_definition.h"

#include <algorithm>

namespace Client {

const ManagerDefinition* MissionSlotDefinition::AutomationManager() const {
    const auto found = std::ranges::find(Managers(), AutomationType, &ManagerDefinition::CardType);
    return found == Managers().end() ? nullptr : *found;
}

std::vector<const ManagerDefinition*> MissionSlotDefinition::OtherManagers() const {
    std::vector<const ManagerDefinition*> others = Managers();
    // Drops every manager of that type, not just the automation manager; the rest keep their
    // order.
    std::erase_if(others, [this](const ManagerDefinition* manager) { return manager->CardType == AutomationType; });
    return others;
}

std::string ToText(const MissionSlotDefinition& slot) {
    // Needs Params and its Building to be set.
    return Text::Format("[{0} {1}]", slot.SlotId, slot.Building()->Id);
}

} // namespace Client
