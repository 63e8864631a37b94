/*
 * Registers the buildings' services in two containers: the update actions in one, and what handles
 * buildings, transport and managers in the other. Classes bound with As are reached through a
 * shared interface, such as IRewardProcessor, and those bound with AsSelf by their own type.
 */
#include "base/services/container.h"
#include "buildings/floor.h"
#include "buildings/managers/manager_processors.h"
#include "buildings/managers/managers_controller.h"
#include "buildings/managers/managers_ecs_model.h"
#include "buildings/movement/movable_controller.h"
#include "buildings/production/buildings_param_controller.h"
#include "buildings/saving/buildings_ecs_model.h"
#include "buildings/saving/works_updates.h"
#include "buildings/transport/conveyor_transport_controller.h"
#include "buildings/transport/vehicle_controllers.h"
#include "buildings/upgrades/building_levels_reward_processor.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "game/world/settings/client_config.h"

namespace Client {

// All three go under one interface, so whoever asks for IUpdateAction needs no change when another
// is added.
void InstallBuildings(Container& project) {
    project.Bind<OpenOceanPointsUpdateAction>().As<IUpdateAction>();
    project.Bind<ResetTransportPositionUpdateAction>().As<IUpdateAction>();
    project.Bind<SplitLevelsUpdateAction>().As<IUpdateAction>();
}

void InstallBuildingsInMission(Container& mission) {
    mission.Bind<BuildingLevelsRewardProcessor>().As<IRewardProcessor>();
    mission.Bind<BuildingsEcsFactory>().AsSelf();
    // One of two IPlayerProfileModel bindings here; ManagersEcsModel below is the other.
    mission.Bind<BuildingsEcsModel>().As<IPlayerProfileModel>();
    mission.Bind<BuildingsParamController>().AsSelf();
    mission.Bind<BuildingUpgradeProcessor>().AsSelf();

    mission.Bind<MovableController>().AsSelf();
    mission.Bind<SunBoatTransportController>().AsSelf();
    mission.Bind<ConveyorTransportController>().AsSelf();
    mission.Bind<WarehouseTradeController>().AsSelf();
    mission.Bind<WheelTransportController>().AsSelf();

    // A price and a reward in cards are bound separately, so each can change without the other.
    mission.Bind<ManagersCardPriceProcessor>().As<IPriceProcessor>();
    mission.Bind<ManagersCardRewardProcessor>().As<IRewardProcessor>();
    mission.Bind<ManagersCardAmountRewardProcessor>().As<IRewardProcessor>();
    mission.Bind<ManagerLevelRewardProcessor>().As<IRewardProcessor>();
    mission.Bind<ManagersController>().AsSelf();
    mission.Bind<ManagersEcsModel>().As<IPlayerProfileModel>();
}

} // namespace Client
