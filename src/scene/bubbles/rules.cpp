/*
 * Checks the interaction tables and adds a readable fault for each broken rule, without stopping
 * at the first. CheckInteractions goes through the icons, then through each interaction by way of
 * CheckInteraction, and last through the marks that must be present.
 */
#include "core/text/strings.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "scene/bubbles/interaction_definitions.h"
#include "scene/floor.h"

#include <algorithm>

namespace Client {

static void CheckInteraction(const InteractableObjectsDefinition& object, const InteractionsDefinition& bubble,
    std::vector<std::string>& faults) {
    const auto require = [&](bool holds, std::string_view fault) {
        if (!holds)
            faults.push_back(
                DescribeFault(object, {.Name = "interactions"}, bubble.Id.Id() + ": " + std::string(fault)));
    };
    const InteractableTypesDefinition* type = bubble.InteractableType;
    require(type, "Needs a type");
    // ParseNumber yields an optional, and an empty one compares as less than any number. So "5"
    // passes, while "0" and unreadable text both fail.
    if (bubble.ComponentName == "CWarehouseEmpty")
        require(Text::ParseNumber<int>(bubble.TriggerValue) > 0,
            "Needs the units below which the warehouse counts as empty");
    // An interaction without a component name is taken as a creature's, and the rules below are
    // for those only. Leaving on a missing type also keeps the lines below from reading through
    // null.
    if (!type || !bubble.ComponentName.empty()) return;

    require(ParsePause(bubble.TriggerValue).has_value(), "Needs a pause such as \"60/120\"");
    require(Text::ParseNumber<int>(type->ActionValue) > 0, "Its type needs seconds of income");
    require(type->OfferDuration > 0, "Its type needs a duration");
}

void CheckInteractions(const IDbContext& configs, std::vector<std::string>& faults) {
    for (const InteractableTypesDefinition* type : configs.All<InteractableTypesDefinition>())
        CheckInlineSprite(*type, "bubbleIcon", type->BubbleIcon, faults);
    for (const InteractableObjectsDefinition* object : configs.All<InteractableObjectsDefinition>()) {
        for (const InteractionsDefinition& bubble : object->Interactions) CheckInteraction(*object, bubble, faults);
    }
    // Exactly one is required: FindInteraction takes the first match, so a second with the same
    // mark would never be shown.
    for (const auto& [id, mark] : {std::pair("Warehouse", "CWarehouseEmpty"), std::pair("Warehouse", "CWarehouseFull"),
             std::pair("Managers", "CManagerCardEnough")}) {
        const auto* object = configs.TryGet<InteractableObjectsDefinition>(DbEntityId(id));
        if (!object || std::ranges::count(object->Interactions, mark, &InteractionsDefinition::ComponentName) != 1)
            faults.push_back(
                Text::Format("InteractableObjectsDefinition: '{0}' needs one interaction for {1}", id, mark));
    }
}

} // namespace Client
