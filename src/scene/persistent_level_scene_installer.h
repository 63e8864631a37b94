#pragma once

#include "base/services/service_hooks.h"
#include "engine/input/touch_input.h"
#include "engine/scene/camera.h"
#include "scene/camera/camera_bounds.h"
#include "scene/camera/camera_move.h"
#include "scene/camera/camera_target.h"
#include "scene/camera/camera_zoom.h"
#include "scene/effects/scene_fx_root.h"

namespace Client {

// Stands in the scene of an island's shore, and brings its camera with the rig, the stage of the effects and the sea's
// colours.
class PersistentLevelSceneInstaller : public Engine::Behaviour, public IInstaller {
public:
    static void Describe(TypeRegistry& types);

    void Install(Container& mission) override;

private:
    Engine::Ref<Engine::WorldCamera> _worldCamera;
    Engine::Ref<CameraTarget> _cameraTarget;
    Engine::Ref<CameraBounds> _cameraBounds;
    Engine::Ref<CameraPlatformParams> _cameraPlatformParams;
    Engine::Ref<SceneFxRoot> _sceneFxRoot;
    Engine::Ref<Engine::TouchInput> _touchInput;
    CameraMoveSpec _cameraMoveSpec;
    CameraZoomSpec _cameraZoomSpec;
};

} // namespace Client
