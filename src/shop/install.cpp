/*
 * Binds the shop's classes into two containers. The payment groups go into the project's; reward
 * views, screens, notice processors and the income bonuses go into the mission's. Much is bound
 * under an interface, so that its users need not know the class.
 */
#include "shop/bank/bank_screen.h"
#include "shop/bank/items/bank_item_view_factory.h"
#include "shop/chests/open_chest_screen.h"
#include "shop/chests/tooltip_model_factory.h"
#include "shop/floor.h"
#include "shop/income/bonuses_ecs_model.h"
#include "shop/income/income_reward_view_factories.h"
#include "shop/payment_groups/payment_group_controller.h"
#include "shop/payment_groups/smart_offers_ecs_model.h"
#include "shop/rewards/basic_reward_view_factories.h"
#include "shop/rewards/reward_icons.h"
#include "shop/rewards/reward_notice_processor.h"

namespace Client {

void InstallPaymentGroups(Container& project) {
    project.Bind<SmartOffersEcsModel>().As<IPlayerProfileModel>();
    project.Bind<PaymentGroupController>().AsSelf();
}

void InstallShop(Container& mission) {
    mission.Bind<RewardIcons>().AsSelf();
    mission.Bind<RewardViews>().AsSelf();
    BindRewardViews<GameResourceRewardViewFactory>(mission);
    BindRewardViews<NoAdsRewardViewFactory>(mission);
    BindRewardViews<ChestRewardViewFactory>(mission);

    BindScreen<GetRewardsScreen>(mission);
    mission.Bind<RewardNoticeProcessor>().As<INoticeProcessor>();

    BindScreen<OpenChestScreen>(mission);
    mission.Bind<ChestOpenNoticeProcessor>().As<INoticeProcessor>();
    mission.Bind<TooltipModelFactory>().AsSelf();

    mission.Bind<BankItemViewFactory>().AsSelf();
    // Unlike the other two screens here, this one is bound as an ITutorialObject too.
    BindScreen<BankScreen>(mission).As<ITutorialObject>();

    // An income bonus needs three parts: this model saves and restores its marker, a processor
    // sets the marker when the reward is given, and a view factory shows the reward.
    mission.Bind<BonusesEcsModel>().As<IPlayerProfileModel>();
    mission.Bind<DoubleIncomeRewardProcessor>().As<IRewardProcessor>();
    mission.Bind<OfflineIncomeProcessor>().As<IRewardProcessor>();
    BindRewardViews<DoubleIncomeRewardViewFactory>(mission);
    BindRewardViews<OfflineIncomeRewardViewFactory>(mission);
}

} // namespace Client
