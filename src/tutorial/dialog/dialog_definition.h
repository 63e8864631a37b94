#pragma once

#include "core/values/db_entity_id.h"

#include <string>
#include <vector>

namespace Client {

enum class DialogCharacterSide { Left, Right };
enum class DialogCharacterAnimation { Neutral = 1, Happy = 2 };

// Somebody who speaks in dialogs.
struct DialogCharacterDefinition : IDbEntity {
    std::string NameTerm;
    std::string ViewName; // a template with a DialogCharacterView
    std::string TooltipIcon;
};

// One phrase.
struct DialogEntryDefinition {
    DbEntityId CharacterId; // empty: nobody speaks it
    const DialogCharacterDefinition* Character = nullptr;
    DialogCharacterAnimation Animation = {};
    DialogCharacterSide Side = {};
    std::string TextTerm;
    std::string AnalyticsId;
    bool ShowSingle = false; // nobody listens on the other side
};

// A conversation, with one character at the left and one at the right.
struct DialogDefinition : IDbEntity {
    std::vector<DialogEntryDefinition> Items;

    // The entry whose character stands on a side during a phrase; null where nobody does. A listener is the last who
    // spoke there, else the next who will, but nobody from beyond a phrase that is shown single.
    const DialogEntryDefinition* WhoStands(DialogCharacterSide side, std::size_t phrase) const;
};

} // namespace Client
