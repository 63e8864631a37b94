/*
 * Binds each state as IGameState in the container that fits its life: four in the project's, and
 * PlayMissionState, with SessionWelcome beside it, in the mission's.
 */
#include "app/states/install.h"

#include "app/states/initialize_state.h"
#include "app/states/load_mission_state.h"
#include "app/states/load_profile_state.h"
#include "app/states/play_mission_state.h"
#include "app/states/session_welcome.h"
#include "app/states/unload_mission_state.h"

namespace Client {

void InstallStates(Container& project) {
    project.Bind<InitializeState>().As<IGameState>();
    project.Bind<LoadProfileState>().As<IGameState>();
    project.Bind<LoadMissionState>().As<IGameState>();
    // The second name lets others unload a mission without knowing this state.
    project.Bind<UnloadMissionState>().As<IGameState, IMissionUnloader>();
}

void InstallPlayState(Container& mission) {
    mission.Bind<PlayMissionState>().As<IGameState>();
    mission.Bind<SessionWelcome>().AsSelf();
}

} // namespace Client
