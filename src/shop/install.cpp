#include "shop/install.h"

#include "shop/chests/chest_open_notice_processor.h"
#include "shop/chests/tooltip_model_factory.h"
#include "shop/rewards/basic_reward_view_factories.h"
#include "shop/rewards/reward_notice_processor.h"

namespace Client {

void InstallShop(Container& mission) {
    mission.Bind<RewardViews>().AsSelf();
    BindRewardViews<GameResourceRewardViewFactory>(mission);
    BindRewardViews<NoAdsRewardViewFactory>(mission);
    BindRewardViews<ChestRewardViewFactory>(mission);

    BindScreen<GetRewardsScreen>(mission);
    mission.Bind<RewardNoticeProcessor>().As<INoticeProcessor>();

    BindScreen<OpenChestScreen>(mission);
    mission.Bind<ChestOpenNoticeProcessor>().As<INoticeProcessor>();
    mission.Bind<TooltipModelFactory>().AsSelf();
}

} // namespace Client
