/*
 * Runs the update action by fetching the tutorial controller from the scene's services and
 * returning its task, so the action lasts as long as the skipping.
 */
#include "game/missions/set_tutorial_completed_update_action.h"

#include "engine/scene/scenes.h"
#include "game/missions/tutorial_controller.h"

namespace Client {

Task<> SetTutorialCompletedUpdateAction::ExecuteAsync(const SetTutorialCompletedUpdateActionDef&, CancellationToken) {
    return Engine::Scenes::Services()->Get<ITutorialController>().CompleteAllTutorialAsync();
}

} // namespace Client
