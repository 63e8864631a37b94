#pragma once

#include "quests/tasks/quest_task.h"

// Quests that count how often something happens.
namespace Client {

class BankItemController;
class VideoBonusRewardDeliveryController;

// Manual orders that have paid.
class CompleteOrdersTask : public QuestTaskOf<CompleteOrdersTaskDefinition> {
public:
    using QuestTaskOf::QuestTaskOf;
    GuideActions HandleQuestViewClick() const override;

private:
    void OnStart() override;
};

// The shop's free chest.
class OpenFreeChestTask : public QuestTaskOf<OpenFreeChestTaskDefinition> {
public:
    OpenFreeChestTask(const QuestSetting& setting, BankItemController& bank) : QuestTaskOf(setting), _bank(bank) {}
    GuideActions HandleQuestViewClick() const override;
    static std::string FindFault(const DefinitionType& task, const QuestIsland& island);

private:
    void OnStart() override;
    BankItemController& _bank;
};

// Video bonuses, and rungs of the ladder.
class ActivateBonusesTask : public QuestTaskOf<ActivateBonusesTaskDefinition> {
public:
    ActivateBonusesTask(const QuestSetting& setting, VideoBonusRewardDeliveryController& videoBonuses)
        : QuestTaskOf(setting), _videoBonuses(videoBonuses) {}

private:
    void OnStart() override;
    VideoBonusRewardDeliveryController& _videoBonuses;
};

// Video prices that were paid. Unless the quest is relative, the next video brings all earlier ones along.
class WatchAdsTask : public QuestTaskOf<WatchAdsTaskDefinition> {
public:
    using QuestTaskOf::QuestTaskOf;

private:
    void OnStart() override;
};

} // namespace Client
