/*
 * Registers QuestHelperDefinition with the type registry under a fixed name and id, with Id as its
 * key, Id and Delay as plain members and Mission as a computed one.
 */
#include "data/definitions/references.h"
#include "quests/floor.h"
#include "quests/helper/quest_helper_definition.h"

namespace Client {

void DescribeQuestHelper(TypeRegistry& types) {
    types
        .Describe<QuestHelperDefinition>(
            "Client.Quests.Definitions.QuestHelperDefinition", "909d5f30-6294-45d7-973f-e66e15eab55a")
        .Base<IDbEntity>()
        .Member("Id", &QuestHelperDefinition::Id)
        .Computed("Mission", &QuestHelperDefinition::Mission)
        .Mark(KeyValue{"Id"})
        .Member("Delay", &QuestHelperDefinition::Delay);
}

} // namespace Client
