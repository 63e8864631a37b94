#include "tutorial/actions/tutorial_actions.h"

#include "base/tasks/waits.h"
#include "bonuses/video/channels/channel_state_controller.h"
#include "bonuses/video/components.h"
#include "ecs/contexts/game_context.h"
#include "game/missions/mission_reward_controller.h"
#include "game/world/settings/client_config.h"
#include "orders/logic/order_queries.h"
#include "orders/screen/orders_screen.h"
#include "quests/quests_controller.h"
#include "services/rating/rate_us_controller.h"
#include "services/remote/remote_save.h"
#include "tutorial/dialog/tutorial_dialog_screen.h"
#include "tutorial/panorama/panorama_screen.h"
#include "tutorial/steps/tutorial_controller.h"

#include <algorithm>

namespace Client {

Task<> PlayDialogAction::ExecuteAsync(CancellationToken token) {
    auto& screens = Service<ScreenManager>();
    co_await screens.WaitForAllAnimAsync(token); // or a window that is just closing stays in the backdrop
    co_await screens.ShowAndWaitAsync<TutorialDialogScreen>({.DialogId = _dialogId}, token);
}

Task<> ShowPanoramaAction::ExecuteAsync(CancellationToken token) {
    return Service<ScreenManager>().ShowAndWaitAsync<PanoramaScreen>({.Stops = _stops}, std::move(token));
}

Task<> GiveMissionRewardAction::ExecuteAsync(CancellationToken) {
    Service<MissionRewardController>().ProcessRewardAsync().Forget();
    return {};
}

Task<> RestartVideoWaitsAction::ExecuteAsync(CancellationToken) {
    auto& states = Service<ChannelStateController>();
    for (Entity& channel : Service<GameContext>().AllOf<CChannel, CChannelState>())
        if (states.GetChannelState(channel) == ChannelState::WaitNextOffer) states.SetStateWaitNextOffer(channel);
    return {};
}

Task<> ChooseOrderAction::ExecuteAsync(CancellationToken token) {
    const auto isChosen = [&screens = Service<ScreenManager>(),
                              &orders = Service<GameContext>().AllOf<CTradeOrder, CTradeOrderState>()] {
        return IsAnyOrderActive(orders) || !screens.IsInStack<OrdersScreen>();
    };
    return WaitUntil(isChosen, std::move(token));
}

Task<> SetMaxQuestCountAction::ExecuteAsync(CancellationToken) {
    Service<QuestsController>().SetMaxVisibleQuestsNum(std::min(_maxCount, PlayGameConfig::MaxVisibleQuestsTotal));
    return {};
}

Task<> ProfileSaveRequestAction::ExecuteAsync(CancellationToken) {
    Service<TutorialController>().SaveNowAndAfterStep();
    return {};
}

Task<> ShowRateUsAction::ExecuteAsync(CancellationToken) { return Service<RateUsController>().ShowRateUsWindowAsync(); }

Task<> EnableRemoteStorageAction::ExecuteAsync(CancellationToken token) {
    return Service<IRemoteStorageController>().AskUserForLoginAsync(std::move(token));
}

} // namespace Client
