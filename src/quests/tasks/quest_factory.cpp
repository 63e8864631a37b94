/*
 * Finds the task class for a quest definition by its runtime type. One list of task classes
 * becomes a table whose rows can create the task, check its definition and tell what its title
 * names. The three public functions look up a row and call through it, so the rest of the program
 * needs none of the concrete classes.
 */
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

// One row of the table. The lambdas behind these plain function pointers capture nothing, and the
// type_info lives as long as the program.
struct QuestKind {
    const std::type_info& Definition;
    std::unique_ptr<QuestTask> (*Create)(const QuestSetting& setting, Container& mission);
    std::string (*FindFault)(const IQuestTaskDefinition& task, const QuestIsland& island);
    DbEntityId (*NamedInTitle)(const IQuestTaskDefinition& task);
};

// The cast throws std::bad_cast for another class of definition. Within a row this cannot happen,
// as the row was chosen by that very type.
template <class T> const typename T::DefinitionType& As(const IQuestTaskDefinition& task) {
    return dynamic_cast<const typename T::DefinitionType&>(task);
}

// FindFault and NamedInTitle are static, not virtual: T's own version is taken if it has one, else
// that of its base class.
template <class T> QuestKind KindOf() {
    return {typeid(typename T::DefinitionType),
        [](const QuestSetting& setting, Container& mission) -> std::unique_ptr<QuestTask> {
            return mission.Make<T>(setting);
        },
        [](const IQuestTaskDefinition& task, const QuestIsland& island) { return T::FindFault(As<T>(task), island); },
        [](const IQuestTaskDefinition& task) { return T::NamedInTitle(As<T>(task)); }};
}

template <class... Tasks> const QuestKind* FindKindAmong(const IQuestTaskDefinition& task) {
    // Built once, at the first call for this list of tasks, so the pointers to its rows stay
    // valid.
    static const QuestKind kinds[] = {KindOf<Tasks>()...};
    // typeid looks through the reference to the actual class and must match exactly; a class
    // derived from a listed definition is not found.
    for (const QuestKind& kind : kinds)
        if (kind.Definition == typeid(task)) return &kind;
    return nullptr;
}

const QuestKind* FindQuestKind(const IQuestTaskDefinition& task) {
    // A new kind of quest has to be added here, or CreateQuestTask throws for it and
    // FaultOfQuestTask reports it.
    return FindKindAmong<EarnedSoftTask, EarnedUpgradeTask, SpentUpgradeTask, CompleteOrdersTask, OpenFreeChestTask,
        ActivateBonusesTask, WatchAdsTask, OpenBuildingTask, OpenSectorsTask, OpenTrapsTask, OpenVehiclesTask,
        EarnedPerBuildingTask, UpgradeBuildingTask, UpgradeBuildingTimeTask, UpgradeVehicleTask,
        UpgradeWarehouseCapacityTask, UpgradeAllBuildingsTask, UpgradeTrapsTask, UpgradeManagerTask,
        UpgradeAllManagersTask>(task);
}

} // namespace

std::unique_ptr<QuestTask> CreateQuestTask(const QuestSetting& setting, Container& mission) {
    // A quest without a task is treated like one of an unknown kind.
    const QuestKind* kind = setting.Quest.Task ? FindQuestKind(*setting.Quest.Task) : nullptr;
    if (!kind) throw InvalidOperationError(Text::Format("No task runs the quest {0}", setting.Quest));
    return kind->Create(setting, mission);
}

std::string FaultOfQuestTask(const IQuestTaskDefinition& task, const QuestIsland& island) {
    const QuestKind* kind = FindQuestKind(task);
    // An unknown kind is an answer here and not an exception; an empty string means no fault.
    return kind ? kind->FindFault(task, island) : "No task in quest_factory.cpp runs this kind";
}

DbEntityId NamedInTitle(const IQuestTaskDefinition& task) { return FindQuestKind(task)->NamedInTitle(task); }

} // namespace Client
