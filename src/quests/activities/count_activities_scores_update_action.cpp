/*
 * An update action that has the activities controller refund the approximate scores for the level.
 */
#include "quests/activities/count_activities_scores_update_action.h"

#include "engine/scene/scenes.h"
#include "quests/activities/activities_controller.h"

namespace Client {

Task<> CountActivitiesScoresUpdateAction::ExecuteAsync(const CountActivitiesScoresUpdateActionDef&, CancellationToken) {
    // The controller is looked up when the action runs, so the scene's services must offer it by
    // then.
    Engine::Scenes::Services()->Get<ActivitiesController>().RefundApproximateScoresForLevel();
    return {};
}

} // namespace Client
