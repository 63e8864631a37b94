/*
 * Hands an update action on to the scene's ActivitiesController, which is looked up at run time
 * because it is bound per mission.
 */
#include "activities/count_activities_scores_update_action.h"

#include "activities/activities_controller.h"
#include "engine/scene/scenes.h"

namespace Client {

Task<> CountActivitiesScoresUpdateAction::ExecuteAsync(const CountActivitiesScoresUpdateActionDef&, CancellationToken) {
    Engine::Scenes::Services()->Get<ActivitiesController>().RefundApproximateScoresForLevel();
    return {};
}

} // namespace Client
