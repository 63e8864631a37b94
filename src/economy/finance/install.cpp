/*
 * Binds the finance services, the notices and the basic processors of prices and rewards to the
 * project's container, and one more class to that of a mission. The first function only registers;
 * the processors start work when MissionProcessors, bound by the second, is initialized and hands
 * them to FinanceProcessor.
 */
#include "economy/finance/finance_helper.h"
#include "economy/finance/mission_processors.h"
#include "economy/finance/prices/basic_price_processors.h"
#include "economy/finance/reported_balances.h"
#include "economy/finance/rewards/basic_reward_processors.h"
#include "economy/finance/rewards/take_reward_update_action.h"
#include "economy/floor.h"
#include "economy/notices/notices_at_start.h"
#include "economy/notices/quiet_moment.h"

namespace Client {

void InstallFinance(Container& project) {
    project.Bind<FinanceModel>().AsSelf().As<IPlayerProfileModel>();
    project.Bind<GameResourceService>().AsSelf();
    project.Bind<FinanceProcessor>().AsSelf();
    project.Bind<FinanceHelper>().AsSelf();
    project.Bind<ReportedBalances>().As<IReportedBalances>();
    project.Bind<LazyBinding<ITutorialStepController>>().AsSelf();
    project.Bind<NoticeController>().AsSelf();
    project.Bind<NoticesAtStart>().As<INoticeQueue>();
    project.Bind<QuietMoment>().AsSelf();
    project.Bind<TakeRewardUpdateAction>().As<IUpdateAction>();

    // One processor for each class of price. ProcessorRegistry keeps the first that comes for a
    // class and turns a second away, so a new kind of price needs its own class.
    project.Bind<FreePriceProcessor>().As<IPriceProcessor>();
    project.Bind<GameResourcePriceProcessor>().As<IPriceProcessor>();
    project.Bind<GameResourceBigPriceProcessor>().As<IPriceProcessor>();

    project.Bind<EmptyRewardProcessor>().As<IRewardProcessor>();
    project.Bind<GameResourceRewardProcessor>().As<IRewardProcessor>();
    project.Bind<GameResourceBigRewardProcessor>().As<IRewardProcessor>();
    project.Bind<PackRewardProcessor>().As<IRewardProcessor>();
}

// Bound in the mission's container, since its Initialize and Dispose add and remove processors by
// that container.
void InstallFinanceInMission(Container& mission) { mission.Bind<MissionProcessors>(); }

} // namespace Client
