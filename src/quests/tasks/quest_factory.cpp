#include "quests/tasks/quest_factory.h"

#include "bonuses/video/delivery_controller.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/finance/finance_model.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "guides/pointing/guide_anchors.h"
#include "quests/tasks/event_tasks.h"
#include "quests/tasks/level_tasks.h"
#include "quests/tasks/manager_tasks.h"
#include "quests/tasks/money_tasks.h"
#include "quests/tasks/works_tasks.h"

namespace Client {

namespace {

struct QuestKind {
    const std::type_info& Definition;
    std::unique_ptr<QuestTask> (*Create)(const QuestSetting& setting, Container& mission);
};

template <class T> std::unique_ptr<QuestTask> CreateTaskOf(const QuestSetting& setting, Container& mission) {
    return mission.Make<T>(setting);
}

template <class... Tasks> const QuestKind* FindKindAmong(const IQuestTaskDefinition& task) {
    static const QuestKind kinds[] = {{typeid(typename Tasks::DefinitionType), CreateTaskOf<Tasks>}...};
    for (const QuestKind& kind : kinds)
        if (kind.Definition == typeid(task)) return &kind;
    return nullptr;
}

const QuestKind* FindQuestKind(const IQuestTaskDefinition& task) {
    return FindKindAmong<EarnedSoftTask, EarnedUpgradeTask, SpentUpgradeTask, EarnedActivityTask, CompleteOrdersTask,
        OpenFreeChestTask, ActivateBonusesTask, WatchAdsTask, OpenBuildingTask, OpenSectorsTask, OpenTrapsTask,
        OpenVehiclesTask, EarnedPerBuildingTask, UpgradeBuildingTask, UpgradeBuildingTimeTask, UpgradeVehicleTask,
        UpgradeWarehouseCapacityTask, UpgradeAllBuildingsTask, UpgradeTrapsTask, UpgradeManagerTask,
        UpgradeAllManagersTask>(task);
}

} // namespace

std::unique_ptr<QuestTask> CreateQuestTask(const QuestSetting& setting, Container& mission) {
    const QuestKind* kind = setting.Quest.Task ? FindQuestKind(*setting.Quest.Task) : nullptr;
    if (!kind) throw InvalidOperationError(Text::Format("No task runs the quest {0}", setting.Quest));
    return kind->Create(setting, mission);
}

bool HasQuestTask(const IQuestTaskDefinition& task) { return FindQuestKind(task) != nullptr; }

} // namespace Client
