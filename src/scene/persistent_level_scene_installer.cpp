/*
 * Registers the scene's camera parts, effects root and touch input in a mission's container, so
 * that the mission's services can ask for them. Describe ties the serialized names to the members
 * that Install then binds.
 */
#include "scene/persistent_level_scene_installer.h"

#include "base/services/container.h"
#include "engine/scene/behaviour_type.h"
#include "scene/ocean/ocean_controller.h"

namespace Client {

void PersistentLevelSceneInstaller::Describe(TypeRegistry& types) {
    using Installer = PersistentLevelSceneInstaller;
    // The strings are the keys of the fields, so a renamed member can keep its old key.
    Engine::BehaviourType<Installer>(types, "Client.Scene.PersistentLevelSceneInstaller")
        .Field("_worldCamera", &Installer::_worldCamera)
        .Field("_cameraTarget", &Installer::_cameraTarget)
        .Field("_cameraBounds", &Installer::_cameraBounds)
        .Field("_cameraPlatformParams", &Installer::_cameraPlatformParams)
        .Field("_sceneFxRoot", &Installer::_sceneFxRoot)
        .Field("_touchInput", &Installer::_touchInput)
        .Field("_cameraMoveSpec", &Installer::_cameraMoveSpec)
        .Field("_cameraZoomSpec", &Installer::_cameraZoomSpec);
}

void PersistentLevelSceneInstaller::Install(Container& mission) {
    // Bound under its base type too, for services that ask just for an Engine::Camera.
    mission.BindInstance(_worldCamera).AsSelf().As<Engine::Camera>();
    mission.BindInstance(_cameraTarget).AsSelf();
    mission.BindInstance(_cameraBounds).AsSelf();
    mission.BindInstance(_cameraPlatformParams).AsSelf();
    mission.BindInstance(_touchInput).AsSelf();
    mission.BindInstance(_cameraMoveSpec).AsSelf();
    mission.BindInstance(_cameraZoomSpec).AsSelf();
    mission.BindInstance(_sceneFxRoot).AsSelf();
    // From here on types are bound with no instance; what is bound above can serve their
    // constructors.
    mission.Bind<CameraMove>().AsSelf();
    mission.Bind<CameraZoom>().AsSelf();
    mission.Bind<OceanController>().AsSelf();
}

} // namespace Client
