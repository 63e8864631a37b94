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
    static std::string FindFault(const DefinitionType& task, const QuestIsland& island);
    static DbEntityId NamedInTitle(const DefinitionType& task) { return task.ManagerId; }

private:
    void OnStart() override;
};

// The levels that all managers gain while it runs, hiring included. Those that they had before do not count.
class UpgradeAllManagersTask : public QuestTaskOf<UpgradeAllManagersTaskDefinition> {
public:
    using QuestTaskOf::QuestTaskOf;
    GuideActions HandleQuestViewClick() const override;
    static std::string FindFault(const DefinitionType& task, const QuestIsland& island);

private:
    void OnStart() override;
};

} // namespace Client
