#pragma once

#include "quests/tasks/quest_task.h"

// Quests about what the player earns and spends.
namespace Client {

// Coins. Unless the quest is relative, those that the player has at its first start count too.
class EarnedSoftTask : public QuestTaskOf<EarnedSoftTaskDefinition> {
public:
    using QuestTaskOf::QuestTaskOf;
    std::string GetTitleConcreteArg() const override;

private:
    void OnStart() override;
};

// Cogs that come in while it runs.
class EarnedUpgradeTask : public QuestTaskOf<EarnedUpgradeTaskDefinition> {
public:
    using QuestTaskOf::QuestTaskOf;
    std::string GetTitleConcreteArg() const override;

private:
    void OnStart() override;
};

// Cogs that go out: here the falls count.
class SpentUpgradeTask : public QuestTaskOf<SpentUpgradeTaskDefinition> {
public:
    using QuestTaskOf::QuestTaskOf;
    std::string GetTitleConcreteArg() const override;
    static std::string FindFault(const DefinitionType& task, const QuestIsland& island);

private:
    void OnStart() override;
};

} // namespace Client
