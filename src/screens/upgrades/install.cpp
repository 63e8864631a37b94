/*
 * Binds what the upgrade windows of a mission need: the camera and the setting they share, then
 * the four screens. UpgradeSetting is a constructor argument of the building and sector screens
 * and so has to be bound in the same container or one it can reach.
 */
#include "buildings/managers/managers_controller.h"
#include "buildings/upgrades/building_upgrade_processor.h"
#include "data/definitions/db_context.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "game/adaptive/location_adaptive_items_service.h"
#include "orders/panels/panels_view_factory.h"
#include "scene/effects/scene_fx_controller.h"
#include "screens/floor.h"
#include "screens/upgrades/building/building_upgrade_screen.h"
#include "screens/upgrades/sector/ocean_sector_screen.h"
#include "screens/upgrades/transport/transport_upgrade_screen.h"
#include "screens/upgrades/warehouse/warehouse_upgrade_screen.h"

namespace Client {

void InstallUpgrades(Container& mission) {
    mission.Bind<UpgradeCamera>().AsSelf();
    mission.Bind<UpgradeSetting>().AsSelf();
    // Each screen is also bound as ITutorialObject, the type under which its anchors can be asked
    // for.
    BindScreen<BuildingUpgradeScreen>(mission).As<ITutorialObject>();
    BindScreen<TransportUpgradeScreen>(mission).As<ITutorialObject>();
    BindScreen<WarehouseUpgradeScreen>(mission).As<ITutorialObject>();
    BindScreen<OceanSectorScreen>(mission).As<ITutorialObject>();
}

} // namespace Client
