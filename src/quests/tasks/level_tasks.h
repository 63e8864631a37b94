#pragma once

#include "quests/tasks/slot_task.h"

// Quests about levels. The progress is the level itself, so a target of 10 asks for level 10. Most lead to their button
// only when the player can pay for the next level.
namespace Client {

// The income level of one building.
class UpgradeBuildingTask : public SlotTask<UpgradeBuildingTaskDefinition> {
public:
    using SlotTask::SlotTask;
    GuideActions HandleQuestViewClick() const override;
    static std::string FindFault(const DefinitionType& task, const QuestIsland& island);

private:
    void OnStart() override;
};

// Its time level, the first of which counts even while it is closed.
class UpgradeBuildingTimeTask : public SlotTask<UpgradeBuildingTimeTaskDefinition> {
public:
    using SlotTask::SlotTask;
    GuideActions HandleQuestViewClick() const override;
    static std::string FindFault(const DefinitionType& task, const QuestIsland& island);

private:
    void OnStart() override;
};

// The level of a carrier's vehicles.
class UpgradeVehicleTask : public SlotTask<UpgradeVehicleTaskDefinition> {
public:
    using SlotTask::SlotTask;
    GuideActions HandleQuestViewClick() const override;
    static std::string FindFault(const DefinitionType& task, const QuestIsland& island);

private:
    void OnStart() override;
};

class UpgradeWarehouseCapacityTask : public QuestTaskOf<UpgradeWarehouseCapacityTaskDefinition> {
public:
    using QuestTaskOf::QuestTaskOf;
    GuideActions HandleQuestViewClick() const override;
    static std::string FindFault(const DefinitionType& task, const QuestIsland& island);

private:
    void OnStart() override;
    Group& Warehouses() const;
    const Entity* FindWarehouse() const; // logs when null
};

// The income levels of all open production buildings together. It leads to the cheapest next level.
class UpgradeAllBuildingsTask : public QuestTaskOf<UpgradeAllBuildingsTaskDefinition> {
public:
    using QuestTaskOf::QuestTaskOf;
    GuideActions HandleQuestViewClick() const override;
    static std::string FindFault(const DefinitionType& task, const QuestIsland& island);

private:
    void OnStart() override;
    Group& Buildings() const;
};

// The same for sectors; it leads there whether the player can pay or not.
class UpgradeTrapsTask : public QuestTaskOf<UpgradeTrapsTaskDefinition> {
public:
    using QuestTaskOf::QuestTaskOf;
    GuideActions HandleQuestViewClick() const override;
    static std::string FindFault(const DefinitionType& task, const QuestIsland& island);

private:
    void OnStart() override;
    Group& Sectors() const;
};

} // namespace Client
