/*
 * Binds the movement controller and the controllers of boats, belts, warehouse trade and wheeled
 * vehicles as themselves in the container of a mission.
 */
#include "buildings/transport/install.h"

#include "base/services/container.h"
#include "buildings/movement/movable_controller.h"
#include "buildings/transport/conveyor_transport_controller.h"
#include "buildings/transport/vehicle_controllers.h"
#include "game/world/settings/client_config.h"

namespace Client {

void InstallTransportInMission(Container& mission) {
    // The belt controller takes this one by reference, so both have to be bound.
    mission.Bind<MovableController>().AsSelf();
    mission.Bind<SunBoatTransportController>().AsSelf();
    mission.Bind<ConveyorTransportController>().AsSelf();
    mission.Bind<WarehouseTradeController>().AsSelf();
    mission.Bind<WheelTransportController>().AsSelf();
}

} // namespace Client
