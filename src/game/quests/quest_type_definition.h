#pragma once

#include "core/values/db_entity_id.h"

namespace Client {

// How quests of one sort are presented.
struct QuestTypeDefinition : IDbEntity {
    std::string TitleTerm;               // its {0} is what the quest is about: a building, a manager, an amount
    std::string Icon;                    // sprite, unless the quest shows its building
    int Prior = 0;                       // a note
    bool CreateTitleDifferently = false; // the running quest makes the whole title
};

} // namespace Client
