/*
 * Registers with the mission's container what shows and serves an island: view data, camera,
 * flying currencies, clicks, and the templates and factory for building views.
 */
#include "base/services/container.h"
#include "economy/notices/notice_controller.h"
#include "game/world/core_model.h"
#include "scene/bubbles/bubble_click_controller.h"
#include "scene/camera/camera_controller.h"
#include "scene/effects/scene_fx_controller.h"
#include "scene/effects/scene_fx_root.h"
#include "scene/floor.h"
#include "scene/views/buildings/buildings_click_controller.h"
#include "scene/views/buildings/buildings_view_factory.h"
#include "scene/views/buildings/works_templates.h"
#include "scene/views/runtime_view_data.h"
#include "scene/views/stores/unit_handover.h"
#include "ui/screens/screen_manager.h"

namespace Client {

void InstallScene(Container& mission) {
    mission.Bind<RuntimeViewData>().AsSelf().Eager();
    mission.Bind<CameraController>().AsSelf();
    // Its constructor takes the stage, two cameras and the counters, so the container must be able
    // to supply these as well.
    mission.Bind<SceneFxController>().AsSelf();
    mission.Bind<BubbleClickController>().AsSelf();

    // Bound under the start-up interface too, so that it can be found as something to initialize
    // asynchronously.
    mission.Bind<WorksTemplates>().AsSelf().As<IAsyncInitializable>();
    mission.Bind<UnitHandover>().AsSelf();
    mission.Bind<BuildingsClickController>().AsSelf();
    mission.Bind<BuildingsViewFactory>().AsSelf().As<IBuildingsViewFactory>();
}

} // namespace Client
