/*
 * Registers the map's factory, mediator and screen with the mission's container; mediator and
 * screen both also answer as ITutorialObject.
 */
#include "screens/floor.h"
#include "screens/map/building_info_factory.h"
#include "screens/map/map_land_mediator.h"
#include "screens/map/map_screen.h"

namespace Client {

void InstallMap(Container& mission) {
    mission.Bind<BuildingInfoFactory>().AsSelf();
    mission.Bind<MapLandMediator>().AsSelf().As<ITutorialObject>();
    BindScreen<MapScreen>(mission).As<IMissionMap, ITutorialObject>();
}

} // namespace Client
