/*
 * Binds the states for initializing, for loading the profile and for visiting an island, each
 * under the interface IGameState.
 */
#include "app/initialize_state.h"
#include "app/installers.h"
#include "app/load_profile_state.h"
#include "app/visit_island_state.h"

namespace Client {

void CoreRootInstaller::Install(Container& project) {
    project.Bind<InitializeState>().As<IGameState>();
    project.Bind<LoadProfileState>().As<IGameState>();
    project.Bind<VisitIslandState>().As<IGameState>();
}

} // namespace Client
