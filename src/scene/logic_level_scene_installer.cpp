/*
 * Hands the root of the scene's entities to the mission's container, together with the controller
 * that converts its views.
 */
#include "scene/logic_level_scene_installer.h"

#include "base/services/container.h"
#include "engine/scene/behaviour_type.h"

namespace Client {

void LogicLevelSceneInstaller::Describe(TypeRegistry& types) {
    Engine::BehaviourType<LogicLevelSceneInstaller>(types, "Client.Scene.LogicLevelSceneInstaller")
        .Field("_sceneEcsRoot", &LogicLevelSceneInstaller::_sceneEcsRoot);
}

void LogicLevelSceneInstaller::Install(Container& mission) {
    // SceneEcsController receives this reference and dereferences it in Initialize, so the field
    // must be set in the scene.
    mission.BindInstance(_sceneEcsRoot).AsSelf();
    mission.Bind<SceneEcsController>().AsSelf();
}

} // namespace Client
