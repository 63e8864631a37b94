#pragma once

#include "quests/tasks/quest_task.h"

namespace Client {

// The task that runs this kind of quest, with the mission's services. A quest without a known kind throws.
std::unique_ptr<QuestTask> CreateQuestTask(const QuestSetting& setting, Container& mission);
bool HasQuestTask(const IQuestTaskDefinition& task);

} // namespace Client
