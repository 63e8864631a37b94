/*
 * Registers the bubble control, the bubble and badge components, and the three config tables with
 * the type registry. The tables build on each other: an object holds interactions, and each
 * interaction refers to a type by its id. The registered names are strings of their own and do not
 * follow a rename in the code.
 */
#include "data/definitions/references.h"
#include "ecs/components/describe_components.h"
#include "engine/scene/behaviour_type.h"
#include "scene/bubbles/components.h"
#include "scene/bubbles/interaction_definitions.h"
#include "scene/bubbles/offer_bubble.h"
#include "scene/floor.h"

namespace Client {

// The control is registered under a Vantor name although the class is in the Client namespace.
void UIBubble::Describe(TypeRegistry& types) {
    Engine::BehaviourType<UIBubble>(types, "Vantor.UI.Controls.UIBubble")
        .Field("_text", &UIBubble::_text)
        .Field("_pbRoot", &UIBubble::_pbRoot)
        .Field("_button", &UIBubble::_button);
}

void DescribeBubbles(TypeRegistry& types) {
    UIBubble::Describe(types);
    DescribeComponents<CWarehouseEmpty, CWarehouseFull, CManagerCardEnough, CManagerBonusChannel, COfferBubble>(
        types, "Client.Bubbles.Components", In::Game);
    DescribeComponents<CManagersWithUpgrade>(types, "Client.Badges", In::Game);

    const std::string space = "Client.VisualEvents.Definitions.";
    types.Describe<InteractableTypesDefinition>(space + "InteractableTypesDefinition")
        .Base<IDbEntity>()
        .Member("Id", &InteractableTypesDefinition::Id)
        .Member("ActionType", &InteractableTypesDefinition::ActionType)
        .Member("ActionValue", &InteractableTypesDefinition::ActionValue)
        .Member("BubbleIcon", &InteractableTypesDefinition::BubbleIcon)
        .Member("OfferDuration", &InteractableTypesDefinition::OfferDuration);
    // Each Mark belongs to the entry just before it. TypeInteractionId is the stored key into the
    // types table, while InteractableType is a computed entry tied to that key by name. Rename the
    // key's entry and the text in KeyValue has to change with it.
    types.Describe<InteractionsDefinition>(space + "InteractionsDefinition")
        .Member("Id", &InteractionsDefinition::Id)
        .Member("TypeInteractionId", &InteractionsDefinition::TypeInteractionId)
        .Mark(ForeignKey{typeid(InteractableTypesDefinition)})
        .Member("ComponentName", &InteractionsDefinition::ComponentName)
        .Member("TriggerType", &InteractionsDefinition::TriggerType)
        .Member("TriggerValue", &InteractionsDefinition::TriggerValue)
        .Computed("InteractableType", &InteractionsDefinition::InteractableType)
        .Mark(KeyValue{"TypeInteractionId"});
    types.Describe<InteractableObjectsDefinition>(space + "InteractableObjectsDefinition")
        .Base<IDbEntity>()
        .Member("Id", &InteractableObjectsDefinition::Id)
        .Member("Interactions", &InteractableObjectsDefinition::Interactions);
}

} // namespace Client
