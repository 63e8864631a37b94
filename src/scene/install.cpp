#include "scene/install.h"

#include "base/services/container.h"
#include "scene/camera/camera_controller.h"
#include "scene/ocean/ocean_controller.h"

namespace Client {

void InstallScene(Container& mission) {
    mission.Bind<CameraController>().AsSelf();
    mission.Bind<OceanController>().AsSelf();
}

} // namespace Client
