/*
 * Translates the name of a slot's building and, for the longer form, adds the slot's place among
 * those with the same BuildingId, in the order in which the definitions list them.
 */
#include "buildings/model/slot_names.h"

#include "data/definitions/db_context.h"
#include "framework/text/localization_helper.h"
#include "game/works/mission_slot_definition.h"

namespace Client {

std::string GetSlotNameTerm(const IDbContext& configs, const DbEntityId& slotId) {
    return LocalizationHelper::GetTranslation(configs.Get<SlotParamsDefinition>(slotId)->Building->NameTerm);
}

std::string GetSlotNameTermWithIndex(const IDbContext& configs, const DbEntityId& slotId) {
    const SlotParamsDefinition* slot = configs.Get<SlotParamsDefinition>(slotId);
    int number = 0;
    for (const SlotParamsDefinition* other : configs.All<SlotParamsDefinition>()) {
        // Counting comes before the check for the slot itself, so that the slot is included and
        // numbers start at 1. If the slots hold field, press, field, the third gets 2.
        if (other->BuildingId == slot->BuildingId) ++number;
        if (other == slot) break;
    }
    return Text::Format("{0} {1}", GetSlotNameTerm(configs, slotId), number);
}

} // namespace Client
