#include "scene/install.h"

#include "base/services/container.h"
#include "scene/camera/camera_controller.h"
#include "scene/overlays/scene_overlay_factory.h"
#include "scene/views/buildings/install.h"
#include "scene/views/runtime_view_data.h"

namespace Client {

void InstallScene(Container& mission) {
    mission.Bind<RuntimeViewData>().AsSelf().Eager();
    mission.Bind<CameraController>().AsSelf();
    mission.Bind<SceneOverlayFactory>().AsSelf().As<IAsyncInitializable>();
    InstallBuildingViews(mission);
}

} // namespace Client
