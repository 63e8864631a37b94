/*
 * Binds the camera parts of the scene in the container, along with the move and zoom that work on
 * them. Construct, registered for injection, then receives those two and starts them.
 */
#include "scene/shore_installer.h"

#include "engine/scene/behaviour_type.h"

namespace Client {

void ShoreInstaller::Describe(TypeRegistry& types) {
    Engine::BehaviourType<ShoreInstaller>(types, "Client.Scene.ShoreInstaller")
        .Field("_worldCamera", &ShoreInstaller::_worldCamera)
        .Field("_cameraTarget", &ShoreInstaller::_cameraTarget)
        .Field("_cameraBounds", &ShoreInstaller::_cameraBounds)
        .Field("_cameraPlatformParams", &ShoreInstaller::_cameraPlatformParams)
        .Field("_cameraMoveSpec", &ShoreInstaller::_cameraMoveSpec)
        .Field("_cameraZoomSpec", &ShoreInstaller::_cameraZoomSpec)
        .Inject(&ShoreInstaller::Construct);
}

void ShoreInstaller::Install(Container& container) {
    // Dereferenced, so the objects themselves are bound and not the Refs; these must be set by
    // then.
    container.BindInstance(*_worldCamera).AsSelf();
    container.BindInstance(*_cameraTarget).AsSelf();
    container.BindInstance(*_cameraBounds).AsSelf();
    container.BindInstance(*_cameraPlatformParams).AsSelf();
    container.BindInstance(_cameraMoveSpec).AsSelf();
    container.BindInstance(_cameraZoomSpec).AsSelf();
    container.Bind<CameraMove>().AsSelf();
    container.Bind<CameraZoom>().AsSelf();
}

void ShoreInstaller::Construct(CameraMove& move, CameraZoom& zoom) {
    _cameraBounds->SetVariant(0);
    // Read after the variant is chosen, and set before the move becomes active, so the camera
    // begins at that variant's start.
    move.SetTarget(_cameraBounds->CameraStartPos());
    move.SetActive(true);
    zoom.SetActive(true);
}

} // namespace Client
