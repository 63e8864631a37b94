/*
 * Binds the services of the project's container and the two that a mission scene adds in its own.
 * Install has to come first: it stores the container that Initialize works on and hands it to
 * Scenes. Initialize then prepares the version and resolves the models of the player's profile,
 * and Dispose takes the scenes down before their link to the container is cut.
 */
#include "framework/client_module.h"

#include "base/files/preferences.h"
#include "base/log.h"
#include "base/services/container.h"
#include "data/storage/file_storage_location.h"
#include "data/updates/update_actions_controller.h"
#include "data/updates/version_service.h"
#include "ecs/contexts/ecs_contexts.h"
#include "ecs/scene_binding.h"
#include "ecs/systems/runner.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/scenes.h"
#include "framework/assets/game_configs.h"
#include "framework/flow/async_initializable.h"
#include "framework/flow/game_state_machine.h"
#include "framework/flow/loading_screen.h"
#include "framework/flow/scene_loader.h"
#include "framework/sound/sound_service.h"
#include "framework/state/game_clock.h"
#include "framework/state/game_tags_model.h"
#include "framework/state/set_game_tag_update_action.h"

using Engine::Scenes;

namespace Vantor {

void ClientModuleRootInstaller::Install(Container& project) {
    _project = &project;
    Scenes::SetProjectServices(_project);
    project.BindInstance(Scenes::Types()).AsSelf();
    project.Bind<QEcs::EcsContexts>().AsSelf();
    // Fetched during installation, unlike the services below, because it is given the container to
    // bind in. This needs the binding on the line above.
    project.Get<QEcs::EcsContexts>().Bind(project);

    // The flow of the game
    project.Bind<GameStateMachine>().AsSelf();
    project.Bind<AsyncInitializableHelper>().AsSelf();
    project.Bind<SceneLoader>().AsSelf();
    project.Bind<LoadingScreen>().AsSelf();
    project.Bind<GameClock>().AsSelf().As<IGameClock>();
    // Look-ups ask for IDbContext, while LoadDataAsync and HasContext are methods of GameConfigs,
    // so it is bound under both types.
    project.Bind<GameConfigs>().AsSelf().As<IDbContext>();

    // What the player hears
    project.Bind<SoundService>().AsSelf().As<IAsyncInitializable>();

    // What the player keeps
    project.Bind<Preferences>().AsSelf();
    project.Bind<PlayerProfileService>().AsSelf();
    project.Bind<JsonProfileSerializationService>().AsSelf();
    project.Bind<ReleaseStorageOptions>().As<IFileStorageOptions>();
    project.Bind<FileStorageLocation>().As<IStorageLocation>();
    project.Bind<GameTagsModel>().AsSelf().As<IPlayerProfileModel>();

    // What new builds change in it
    project.Bind<UpdateActionsController>().AsSelf();
    // The conditions and actions are bound by their interfaces alone, two to each, so they can't
    // be asked for by their own classes.
    project.Bind<PrevVersionUpdateCondition>().As<IUpdateCondition>();
    project.Bind<CurrentVersionUpdateCondition>().As<IUpdateCondition>();
    project.Bind<ResetProfileUpdateAction>().As<IUpdateAction>();
    project.Bind<SetGameTagUpdateAction>().As<IUpdateAction>();
}

void ClientModuleRootInstaller::Initialize() {
    VersionService::Initialize();
    // Set after the version service has started, so this filter does not apply to what that logs.
    Log::SetFilter(LogLevel::Warning);
    // Needs the bindings made in Install, with the profile service among them.
    _project->Get<PlayerProfileService>().ResolveModels(*_project, LifeTime::Startup);
}

// The loaded scenes go first: they use services of the project.
void ClientModuleRootInstaller::Dispose() {
    Scenes::Unload();
    // Scenes holds a bare pointer, which must not outlive the container.
    Scenes::SetProjectServices(nullptr);
}

void ClientModuleInstaller::Describe(TypeRegistry& types) {
    Engine::BehaviourType<ClientModuleInstaller>(types, "Vantor.Client.ClientModuleInstaller");
}

// These go into the scene's container and not the project's, so that each such scene has a runner
// and a binder of its own.
void ClientModuleInstaller::Install(Container& scene) {
    scene.Bind<QEcs::EcsRunner>().AsSelf();
    scene.Bind<QEcs::VisualEcsBinder>().AsSelf();
}

} // namespace Vantor
