/*
 * Binds the manager screens and what they work with into the mission's container. Windows that the
 * screen manager shows go through BindScreen, while helpers are bound directly, as themselves or
 * as an interface.
 */
#include "screens/floor.h"
#include "screens/managers/detail/manager_detail_screen.h"
#include "screens/managers/detail/manager_upgrade_flow.h"
#include "screens/managers/level_up/manager_level_up_screen.h"
#include "screens/managers/list/managers_list_screen.h"
#include "screens/managers/purchase/purchase_screens.h"
#include "screens/managers/purchase/resource_purchase_factory.h"
#include "screens/managers/rewards/manager_notice_processor.h"
#include "screens/managers/rewards/manager_reward_view_factory.h"

namespace Client {

void InstallManagerScreens(Container& mission) {
    // The list and the detail window are also bound as ITutorialObject, through which their
    // GetObject can be asked for a place to point at.
    BindScreen<ManagersListScreen>(mission).As<ITutorialObject>();
    BindScreen<ManagerDetailScreen>(mission).As<ITutorialObject>();
    mission.Bind<ManagerUpgradeFlow>().AsSelf();
    // Bound without BindScreen, as it is played by the upgrade flow and not shown as a window.
    mission.Bind<ManagerLevelUpScreen>().AsSelf();

    BindScreen<PurchaseManagerScreen>(mission);
    BindScreen<PurchaseResourceScreen>(mission);
    mission.Bind<ResourcePurchaseFactory>().AsSelf();

    mission.Bind<ManagerNoticeProcessor>().As<INoticeProcessor>();
    BindRewardViews<ManagerRewardViewFactory>(mission);
    mission.Bind<ManagerRewardViewAnimator>().As<IRewardAnimator>();
}

} // namespace Client
