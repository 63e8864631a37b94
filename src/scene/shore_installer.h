#pragma once

#include "engine/scene/camera.h"
#include "scene/camera/camera_bounds.h"
#include "scene/camera/camera_move.h"
#include "scene/camera/camera_target.h"
#include "scene/camera/camera_zoom.h"

namespace Client {

// Gives the scene of an island its camera, which follows the player's fingers.
class ShoreInstaller : public Engine::Behaviour, public IInstaller {
public:
    static void Describe(TypeRegistry& types);

    void Install(Container& container) override;

private:
    void Construct(CameraMove& move, CameraZoom& zoom);

    Engine::Ref<Engine::Camera> _worldCamera;
    Engine::Ref<CameraTarget> _cameraTarget;
    Engine::Ref<CameraBounds> _cameraBounds;
    Engine::Ref<CameraPlatformParams> _cameraPlatformParams;
    CameraMoveSpec _cameraMoveSpec;
    CameraZoomSpec _cameraZoomSpec;
};

} // namespace Client
