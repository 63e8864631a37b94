/*
 * Fills the container for one of two set-ups: a controller that does nothing, or the working one
 * with the stored login, the comparison of saves and its two screens.
 */
#include "services/floor.h"
#include "services/remote/choice/profile_version_selector.h"
#include "services/remote/choice/user_profile_remote_confirm_screen.h"
#include "services/remote/choice/user_profile_selection_screen.h"
#include "services/remote/login/network_ecs_model.h"
#include "services/remote/remote_storage_controller.h"

namespace Client {

void InstallNoRemoteSave(Container& project) {
    project.Bind<EmptyRemoteStorageController>().As<IRemoteStorageController>();
}

void InstallRemoteSave(Container& project) {
    project.Bind<NetworkEcsModel>().AsSelf();
    // The second interface is the one whose InitializeAsync starts the login providers.
    project.Bind<RemoteStorageController>().As<IRemoteStorageController, IAsyncInitializable>();
    project.Bind<ProfileVersionSelector>().AsSelf();
    BindScreen<UserProfileSelectionScreen>(project);
    BindScreen<UserProfileRemoteConfirmScreen>(project);
}

} // namespace Client
