/*
 * Binds what the daily gifts need into the mission's container: the saved state by its profile
 * interface, the controller and factory as themselves, and the screen.
 */
#include "bonuses/daily/daily_bonus_controller.h"
#include "bonuses/daily/daily_bonus_ecs_model.h"
#include "bonuses/daily/daily_bonus_screen.h"
#include "bonuses/daily/slot_view_factory.h"
#include "bonuses/floor.h"

namespace Client {

void InstallDailyBonus(Container& mission) {
    mission.Bind<DailyBonusEcsModel>().As<IPlayerProfileModel>();
    mission.Bind<DailyBonusController>().AsSelf();
    mission.Bind<SlotViewFactory>().AsSelf();
    BindScreen<DailyBonusScreen>(mission);
}

} // namespace Client
