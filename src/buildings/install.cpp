#include "buildings/install.h"

#include "base/services/container.h"
#include "buildings/production/buildings_param_controller.h"
#include "buildings/saving/buildings_ecs_model.h"
#include "buildings/saving/works_updates.h"
#include "buildings/upgrades/building_levels_reward_processor.h"
#include "buildings/upgrades/building_upgrade_processor.h"

namespace Client {

void InstallBuildings(Container& project) {
    project.Bind<OpenOceanPointsUpdateAction>().As<IUpdateAction>();
    project.Bind<ResetTransportPositionUpdateAction>().As<IUpdateAction>();
}

void InstallBuildingsInMission(Container& mission) {
    mission.Bind<BuildingLevelsRewardProcessor>().As<IRewardProcessor>();
    mission.Bind<BuildingsEcsFactory>().AsSelf();
    mission.Bind<BuildingsEcsModel>().As<IPlayerProfileModel>();
    mission.Bind<BuildingsParamController>().AsSelf();
    mission.Bind<BuildingUpgradeProcessor>().AsSelf();
}

} // namespace Client
