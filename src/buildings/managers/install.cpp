/*
 * Registers with a mission's container what managers need there: processors for prices and rewards
 * in cards and levels, the controller, and the model that loads and saves them.
 */
#include "buildings/managers/install.h"

#include "base/services/container.h"
#include "buildings/managers/manager_processors.h"
#include "buildings/managers/managers_controller.h"
#include "buildings/managers/managers_ecs_model.h"

namespace Client {

void InstallManagers(Container& mission) {
    mission.Bind<ManagersCardPriceProcessor>().As<IPriceProcessor>();
    // Three processors share IRewardProcessor, each for a reward type of its own.
    mission.Bind<ManagersCardRewardProcessor>().As<IRewardProcessor>();
    mission.Bind<ManagersCardAmountRewardProcessor>().As<IRewardProcessor>();
    mission.Bind<ManagerLevelRewardProcessor>().As<IRewardProcessor>();
    mission.Bind<ManagersController>().AsSelf();
    mission.Bind<ManagersEcsModel>().As<IPlayerProfileModel>();
}

} // namespace Client
