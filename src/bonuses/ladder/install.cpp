/*
 * Binds the parts of the ladder into the mission's container. The saved state and the reward
 * processor are bound by their interfaces, the controller as itself, and the screen and reward
 * views through their helpers.
 */
#include "bonuses/floor.h"
#include "bonuses/ladder/production_bonus_controller.h"
#include "bonuses/ladder/production_bonus_reward_view.h"
#include "bonuses/ladder/production_bonuses_model.h"
#include "bonuses/ladder/screen/production_bonus_screen.h"

namespace Client {

void InstallProductionBonuses(Container& mission) {
    mission.Bind<ProductionBonusesModel>().As<IPlayerProfileModel>();
    mission.Bind<ProductionBonusesRewardProcessor>().As<IRewardProcessor>();
    BindScreen<ProductionBonusScreen>(mission);
    mission.Bind<ProductionBonusController>().AsSelf();
    BindRewardViews<ProductionBonusRewardViewFactory>(mission);
}

} // namespace Client
