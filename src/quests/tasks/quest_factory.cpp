#include "quests/tasks/quest_factory.h"

#include "bonuses/video/delivery_controller.h"
#include "economy/catalogue/bank_item_controller.h"
#include "economy/finance/finance_model.h"
#include "framework/adaptive/location_adaptive_items_service.h"
#include "guides/pointing/guide_anchors.h"
#include "quests/tasks/event_tasks.h"
#include "quests/tasks/level_tasks.h"
#include "quests/tasks/manager_tasks.h"
#include "quests/tasks/money_tasks.h"
#include "quests/tasks/works_tasks.h"

namespace Client {

namespace {

template <class Kind, class... Others>
std::unique_ptr<QuestTask> CreateOneOf(const QuestSetting& setting, Container& mission) {
    if (dynamic_cast<const Kind::DefinitionType*>(setting.Quest.Task.get())) return mission.Make<Kind>(setting);
    if constexpr (sizeof...(Others) > 0) return CreateOneOf<Others...>(setting, mission);
    throw InvalidOperationError(Text::Format("No task runs the quest {0}", setting.Quest));
}

} // namespace

std::unique_ptr<QuestTask> CreateQuestTask(const QuestSetting& setting, Container& mission) {
    return CreateOneOf<EarnedSoftTask, EarnedUpgradeTask, SpentUpgradeTask, CompleteOrdersTask, OpenFreeChestTask,
        ActivateBonusesTask, WatchAdsTask, OpenBuildingTask, OpenSectorsTask, OpenTrapsTask, OpenVehiclesTask,
        EarnedPerBuildingTask, UpgradeBuildingTask, UpgradeBuildingTimeTask, UpgradeVehicleTask,
        UpgradeWarehouseCapacityTask, UpgradeAllBuildingsTask, UpgradeTrapsTask, UpgradeManagerTask,
        UpgradeAllManagersTask>(setting, mission);
}

} // namespace Client
