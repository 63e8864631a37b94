/*
 * Registers what the building views need in a mission's container: the templates, also bound as
 * IAsyncInitializable, the unit handover, the click controller and the view factory, which can be
 * asked for through its interface as well.
 */
#include "scene/views/buildings/install.h"

#include "base/services/container.h"
#include "scene/bubbles/bubble_click_controller.h"
#include "scene/effects/scene_fx_controller.h"
#include "scene/views/buildings/buildings_click_controller.h"
#include "scene/views/buildings/scene_buildings_view_factory.h"
#include "scene/views/buildings/works_templates.h"
#include "scene/views/stores/unit_handover.h"

namespace Client {

void InstallBuildingViews(Container& mission) {
    mission.Bind<WorksTemplates>().AsSelf().As<IAsyncInitializable>();
    mission.Bind<UnitHandover>().AsSelf();
    mission.Bind<BuildingsClickController>().AsSelf();
    mission.Bind<BuildingsViewFactory>().AsSelf().As<IBuildingsViewFactory>();
}

} // namespace Client
