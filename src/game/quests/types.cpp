/*
 * Describes the records from which a mission's quests are built: how a sort of quest looks, what a
 * task asks, and the quest that joins a task to its mission and reward. The text names are set
 * apart from the C++ members, so both sides must be kept in step by hand.
 */
#include "data/definitions/references.h"
#include "game/floor.h"
#include "game/quests/mission_task_definition.h"
#include "game/world/mission_definition.h"

namespace Client {

void DescribeQuestRecords(TypeRegistry& types) {
    const std::string space = "Client.Quests.Definitions.";
    types.Describe<QuestTypeDefinition>(space + "QuestTypeDefinition", "e5af888f-afe9-4b9f-a05e-99ed9b81659c")
        .Base<IDbEntity>()
        .Member("Id", &QuestTypeDefinition::Id)
        .Member("TitleTerm", &QuestTypeDefinition::TitleTerm)
        .Member("Icon", &QuestTypeDefinition::Icon)
        .Member("Prior", &QuestTypeDefinition::Prior)
        .Member("CreateTitleDifferently", &QuestTypeDefinition::CreateTitleDifferently);
    // No id is given here or for IQuestTaskWithTarget: their constructors are protected, so only
    // derived kinds can be created. QuestType is computed, with QuestTypeId marked as its key.
    // IsRelative is not among these shared members, as not every kind has that choice.
    types.Describe<IQuestTaskDefinition>(space + "IQuestTaskDefinition")
        .Member("QuestTypeId", &IQuestTaskDefinition::QuestTypeId)
        .Computed("QuestType", &IQuestTaskDefinition::QuestType)
        .Mark(KeyValue{"QuestTypeId"});
    types.Describe<IQuestTaskWithTarget>(space + "IQuestTaskWithTarget")
        .Base<IQuestTaskDefinition>()
        .Member("TargetValue", &IQuestTaskWithTarget::TargetValue);
    types.Describe<MissionTaskDefinition>(space + "MissionTaskDefinition", "6591710c-1c6d-4271-a625-a2775e634ef2")
        .Base<IDbEntity>()
        .Member("Id", &MissionTaskDefinition::Id)
        .Member("MissionId", &MissionTaskDefinition::MissionId)
        .Mark(ForeignKey{typeid(MissionDefinition)})
        .Member("Task", &MissionTaskDefinition::Task)
        .Member("Reward", &MissionTaskDefinition::Reward)
        .Member("Score", &MissionTaskDefinition::Score);
}

} // namespace Client
