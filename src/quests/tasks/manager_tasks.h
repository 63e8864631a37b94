#pragma once

#include "quests/tasks/quest_task.h"

// Quests about the levels of managers. Both lead to their list.
namespace Client {

// One manager's levels above the first. Hiring counts as well, for one who is not hired when the quest starts.
class UpgradeManagerTask : public QuestTaskOf<UpgradeManagerTaskDefinition> {
public:
    using QuestTaskOf::QuestTaskOf;
    std::string GetTitleConcreteArg() const override;
    GuideActions HandleQuestViewClick() const override;

private:
    void OnStart() override;
};

// The levels that all managers gain while it runs, hiring included. Those that they had before do not count.
class UpgradeAllManagersTask : public QuestTaskOf<UpgradeAllManagersTaskDefinition> {
public:
    using QuestTaskOf::QuestTaskOf;
    GuideActions HandleQuestViewClick() const override;

private:
    void OnStart() override;
};

} // namespace Client
