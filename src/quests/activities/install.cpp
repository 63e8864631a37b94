/*
 * Binds the parts of the activities at two levels: the update action for the whole project, the
 * controller for each mission. The action holds no controller, so it can be bound where none
 * exists yet.
 */
#include "quests/activities/install.h"

#include "base/services/container.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "game/world/core_model.h"
#include "quests/activities/activities_controller.h"
#include "quests/activities/count_activities_scores_update_action.h"

namespace Client {

void InstallActivities(Container& project) { project.Bind<CountActivitiesScoresUpdateAction>().As<IUpdateAction>(); }

void InstallActivitiesInMission(Container& mission) { mission.Bind<ActivitiesController>().AsSelf(); }

} // namespace Client
