#pragma once

#include "quests/tasks/slot_task.h"

// Quests about opening more of the works, and about what they make. What is open at the first start counts.
namespace Client {

class GuideAnchors;
class LocationAdaptiveItemsService;

// One production building. There is nothing to count: it is 0/1 until it is open.
class OpenBuildingTask : public SlotTask<OpenBuildingTaskDefinition> {
public:
    using SlotTask::SlotTask;
    GuideActions HandleQuestViewClick() const override;
    static std::string FindFault(const DefinitionType& task, const QuestIsland& island);

private:
    void OnStart() override;
};

class OpenSectorsTask : public QuestTaskOf<OpenSectorsTaskDefinition> {
public:
    OpenSectorsTask(const QuestSetting& setting, const GuideAnchors& anchors)
        : QuestTaskOf(setting), _anchors(anchors) {}
    GuideActions HandleQuestViewClick() const override;
    static std::string FindFault(const DefinitionType& task, const QuestIsland& island);

private:
    void OnStart() override;
    const GuideAnchors& _anchors;
};

// The traps of all sectors together.
class OpenTrapsTask : public QuestTaskOf<OpenTrapsTaskDefinition> {
public:
    using QuestTaskOf::QuestTaskOf;
    GuideActions HandleQuestViewClick() const override;
    static std::string FindFault(const DefinitionType& task, const QuestIsland& island);

private:
    void OnStart() override;
};

// The vehicles of one carrier.
class OpenVehiclesTask : public SlotTask<OpenVehiclesTaskDefinition> {
public:
    using SlotTask::SlotTask;
    GuideActions HandleQuestViewClick() const override;
    static std::string FindFault(const DefinitionType& task, const QuestIsland& island);

private:
    void OnStart() override;
};

// The cycles that all buildings of one kind have finished. Its bar shows all of them, against the number at which it is
// completed: one that asks for 50 more after the first 100 begins at 100/150.
class EarnedPerBuildingTask : public QuestTaskOf<EarnedPerBuildingsTaskDefinition> {
public:
    EarnedPerBuildingTask(const QuestSetting& setting, const LocationAdaptiveItemsService& items)
        : QuestTaskOf(setting), _items(items) {}

    std::string GetTitle() const override; // {0} is the building, {1} the good and the number
    std::string GetTitleConcreteArg() const override;
    std::string GetIcon() const override;
    QuestLabel GetLabel() const override;
    GuideActions HandleQuestViewClick() const override;
    static std::string FindFault(const DefinitionType& task, const QuestIsland& island);

private:
    void OnStart() override;
    const BuildingDefinition& Building() const;
    BigInt Output(const Group& producers) const;

    const LocationAdaptiveItemsService& _items;
};

} // namespace Client
