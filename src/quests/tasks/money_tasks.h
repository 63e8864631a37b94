#pragma once

#include "quests/tasks/quest_task.h"

// Quests about what the player earns and spends.
namespace Client {

class FinanceModel;

// Coins. Unless the quest is relative, those that the player has at its first start count too.
class EarnedSoftTask : public QuestTaskOf<EarnedSoftTaskDefinition> {
public:
    EarnedSoftTask(const QuestSetting& setting, FinanceModel& amounts) : QuestTaskOf(setting), _amounts(amounts) {}
    std::string GetTitleConcreteArg() const override;

private:
    void OnStart() override;
    FinanceModel& _amounts;
};

// Cogs that come in while it runs.
class EarnedUpgradeTask : public QuestTaskOf<EarnedUpgradeTaskDefinition> {
public:
    EarnedUpgradeTask(const QuestSetting& setting, FinanceModel& amounts) : QuestTaskOf(setting), _amounts(amounts) {}
    std::string GetTitleConcreteArg() const override;

private:
    void OnStart() override;
    FinanceModel& _amounts;
};

// Cogs that go out: here the falls count.
class SpentUpgradeTask : public QuestTaskOf<SpentUpgradeTaskDefinition> {
public:
    SpentUpgradeTask(const QuestSetting& setting, FinanceModel& amounts) : QuestTaskOf(setting), _amounts(amounts) {}
    std::string GetTitleConcreteArg() const override;

private:
    void OnStart() override;
    FinanceModel& _amounts;
};

} // namespace Client
