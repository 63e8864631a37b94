#pragma once

#include "quests/tasks/quest_task.h"

namespace Client {

// The task that runs this kind of quest, with the mission's services. A quest without a known kind throws.
std::unique_ptr<QuestTask> CreateQuestTask(const QuestSetting& setting, Container& mission);

// What the kind tells the build: why the quest cannot be done on its island, and what its title names, if anything.
std::string FaultOfQuestTask(const IQuestTaskDefinition& task, const QuestIsland& island);
DbEntityId NamedInTitle(const IQuestTaskDefinition& task);

} // namespace Client
