#pragma once

#include "quests/tasks/quest_task.h"

// Quests about what the player earns and spends.
namespace Client {

class WindAdviser;

// Coins. Unless the quest is relative, those that the player has at its first start count too.
class EarnedSoftTask : public QuestTaskOf<EarnedSoftTaskDefinition> {
public:
    using QuestTaskOf::QuestTaskOf;
    static constexpr bool IsWait = true;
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

// The wind of this island. It leads to the best way to gain some now.
class EarnedActivityTask : public QuestTaskOf<EarnedActivityTaskDefinition> {
public:
    EarnedActivityTask(const QuestSetting& setting, const WindAdviser& adviser)
        : QuestTaskOf(setting), _adviser(adviser) {}
    GuideActions HandleQuestViewClick() const override;
    static std::string FindFault(const DefinitionType& task, const QuestIsland& island);

private:
    void OnStart() override;
    const WindAdviser& _adviser;
};

} // namespace Client
