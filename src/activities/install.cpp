/*
 * Binds the refund action in the project's container, where it is known as an IUpdateAction.
 */
#include "activities/activities_controller.h"
#include "activities/count_activities_scores_update_action.h"
#include "activities/floor.h"
#include "base/services/container.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "game/world/core_model.h"

namespace Client {

void InstallActivities(Container& project) { project.Bind<CountActivitiesScoresUpdateAction>().As<IUpdateAction>(); }

// Bound as itself, since the refund action asks the scene's services for this very type.
void InstallActivitiesInMission(Container& mission) { mission.Bind<ActivitiesController>().AsSelf(); }

} // namespace Client
