#pragma once

#include "core/values/range.h"
#include "data/definitions/db_context.h"

#include <optional>
#include <string>
#include <vector>

namespace Client {

// What a bubble shows, and what a tap on it brings.
struct InteractableTypesDefinition : IDbEntity {
    std::string ActionType;  // a note for whoever edits the table
    std::string ActionValue; // of a creature: the seconds of income that it gives
    std::string BubbleIcon;  // sprite of the texts
    int OfferDuration = 0;   // of a creature: the seconds that its bubble stays
};

// When it comes.
struct InteractionsDefinition {
    DbEntityId Id;
    DbEntityId TypeInteractionId;
    const InteractableTypesDefinition* InteractableType = nullptr;
    std::string ComponentName; // of a building: the mark that calls it
    std::string TriggerType;   // a note
    std::string TriggerValue;  // the pause of a creature, or the units below which a warehouse is empty
};

// The bubbles of one thing: "Warehouse", "Managers", or a creature, which has just one.
struct InteractableObjectsDefinition : IDbEntity {
    std::vector<InteractionsDefinition> Interactions;
};

// The one of an object that is called by a mark. Where there is none, that is logged.
const InteractionsDefinition* FindInteraction(
    const IDbContext& configs, std::string_view object, std::string_view componentName);

// The text of a bubble that shows nothing but the icon.
std::string GetBubbleIcon(const InteractionsDefinition* interaction);

// A pause is "60/120" or "90", and at least a second. Nothing for any other text.
std::optional<Range> ParsePause(std::string_view text);

} // namespace Client
