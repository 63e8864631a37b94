/*
 * Binds into the mission's container what prices the time away, keeps the unpaid income and
 * processes its rewards, together with the two screens.
 */
#include "bonuses/floor.h"
#include "bonuses/offline/idle_time_calculated_reward_creator.h"
#include "bonuses/offline/offline_bonuses_controller.h"
#include "bonuses/offline/time_skip/idle_time_reward_processors.h"
#include "bonuses/offline/time_skip/idle_time_screen.h"
#include "bonuses/offline/welcome_back/welcome_back_screen.h"

namespace Client {

void InstallOfflineBonuses(Container& mission) {
    mission.Bind<IdleTimeRewardProcessor>().As<IRewardProcessor>();
    mission.Bind<IdleTimeCalculatedRewardProcessor>().As<IRewardProcessor>();
    mission.Bind<IdleTimeNoticeProcessor>().As<INoticeProcessor>();
    BindScreen<IdleTimeScreen>(mission);

    mission.Bind<IdleTimeCalculatedRewardCreator>().AsSelf();
    // OfflineBonusesController takes this class itself, so binding it to the interface alone would
    // not do.
    mission.Bind<OfflineIncomeModel>().AsSelf().As<IPlayerProfileModel>();
    mission.Bind<OfflineBonusesController>().AsSelf();
    BindScreen<WelcomeBackScreen>(mission);
}

} // namespace Client
