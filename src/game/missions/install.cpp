/*
 * Binds the services of missions by how long they are needed: play sessions and the tutorial's
 * update action in the project's container, the controllers for reward and change in that of a
 * mission.
 */
#include "base/services/container.h"
#include "game/floor.h"
#include "game/missions/mission_change_controller.h"
#include "game/missions/mission_reward_controller.h"
#include "game/missions/play_session.h"
#include "game/missions/set_tutorial_completed_update_action.h"

namespace Client {

void InstallMissions(Container& project) {
    project.Bind<PlaySession>().AsSelf();
    project.Bind<SetTutorialCompletedUpdateAction>().As<IUpdateAction>();
}

void InstallMissionControllers(Container& mission) {
    mission.Bind<MissionChangeController>().AsSelf().Eager();
    mission.Bind<MissionRewardController>().AsSelf().Eager();
}

} // namespace Client
