#include "quests/tasks/manager_tasks.h"

#include "buildings/managers/manager_queries.h"
#include "framework/text/localization_helper.h"
#include "guides/actions/screen_actions.h"
#include "screens/managers/list/managers_list_screen.h"

namespace Client {

namespace {

GuideActions GuideToManagersList() { return {std::make_shared<ShowViewAction>(typeid(ManagersListScreen))}; }

int SumOfManagerLevels(const Group& managers) {
    int sum = 0;
    for (const Entity& manager : managers) sum += manager.GetValue<CManagerLevel>();
    return sum;
}

} // namespace

void UpgradeManagerTask::OnStart() {
    Watch(_game.AllOf<CManager, CManagerLevel>(), [this] {
        if (const Entity* manager = GetManager(_game, _task.ManagerId))
            ObserveTotal(manager->GetValue<CManagerLevel>() - 1);
    });
}

std::string UpgradeManagerTask::GetTitleConcreteArg() const {
    return LocalizationHelper::GetTranslation(NameInTitleTerm(_task.ManagerId));
}

GuideActions UpgradeManagerTask::HandleQuestViewClick() const { return GuideToManagersList(); }

void UpgradeAllManagersTask::OnStart() {
    Group& managers = _game.AllOf<CManager, CManagerLevel>();
    SetPreviousValue(SumOfManagerLevels(managers));
    Watch(managers, [this, &managers] { Observe(SumOfManagerLevels(managers)); });
}

GuideActions UpgradeAllManagersTask::HandleQuestViewClick() const { return GuideToManagersList(); }

} // namespace Client
