/*
 * Counts the levels of one manager or of all of them together. Both tasks watch the same group and
 * report a number to Observe, but they differ in where counting begins: the first shifts the level
 * by one, the second takes the present sum as its base.
 */
#include "quests/tasks/manager_tasks.h"

#include "buildings/managers/manager_queries.h"
#include "framework/text/localization_helper.h"
#include "quests/tasks/quest_island.h"
#include "quests/tasks/works_guides.h"

namespace Client {

namespace {

int SumOfManagerLevels(const Group& managers) {
    int sum = 0;
    for (const Entity& manager : managers) sum += manager.GetValue<CManagerLevel>();
    return sum;
}

} // namespace

void UpgradeManagerTask::OnStart() {
    Watch(_game.AllOf<CManager, CManagerLevel>(), [this] {
        // Level 4 is observed as 3. Level 0 would be observed as -1, from which the rise to level
        // 1 counts as 1. A manager who is not found reports nothing.
        if (const Entity* manager = GetManager(_game, _task.ManagerId)) Observe(manager->GetValue<CManagerLevel>() - 1);
    });
}

std::string UpgradeManagerTask::GetTitleConcreteArg() const {
    return LocalizationHelper::GetTranslation(NameInTitleTerm(_task.ManagerId));
}

GuideActions UpgradeManagerTask::HandleQuestViewClick() const { return GuideToManagersList(); }

std::string UpgradeManagerTask::FindFault(const DefinitionType& task, const QuestIsland& island) {
    return island.FaultOfManager(task.ManagerId);
}

void UpgradeAllManagersTask::OnStart() {
    Group& managers = _game.AllOf<CManager, CManagerLevel>();
    // Must come before Watch, whose immediate look would otherwise count levels gained earlier.
    // With managers at levels 3 and 2 the base is 5, so a later sum of 6 is a progress of 1.
    SetPreviousValue(SumOfManagerLevels(managers));
    Watch(managers, [this, &managers] { Observe(SumOfManagerLevels(managers)); });
}

GuideActions UpgradeAllManagersTask::HandleQuestViewClick() const { return GuideToManagersList(); }

std::string UpgradeAllManagersTask::FindFault(const DefinitionType& task, const QuestIsland& island) {
    const int most = island.TrainingOfNewcomers().Levels;
    // A target equal to the limit can still be done, so only a greater one is a fault.
    return task.TargetValue > most ? Text::Format("The other quests' cards bring new managers {0} levels", most) : "";
}

} // namespace Client
