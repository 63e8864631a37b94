/*
 * Runs the guide steps that open, close and scroll windows, or let gifts and notices in between.
 * Each takes its service from the mission's container when it runs, so an action holds only its
 * own values. Opening and closing await the screens' animations, while the bank scroll returns at
 * once. The two notice actions share the switch IgnoreTutorialStep: one leaves it on, the other
 * turns it off at its end, even if it was on before.
 */
#include "guides/actions/screen_actions.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "bonuses/daily/daily_bonus_controller.h"
#include "economy/notices/notice_controller.h"
#include "economy/notices/quiet_moment.h"
#include "screens/map/map_land_mediator.h"
#include "shop/bank/bank_view.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"
#include "ui/views/view_manager.h"

namespace Client {

Task<> ShowViewAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    auto& screens = mission.Get<ScreenManager>();
    // The opening itself takes no token, so a cancel is noticed only in the waits after it.
    co_await screens.ShowAsync(_screen, _args);
    co_await screens.WaitForAllAnimAsync(token);
    co_await NextFrame(token);
}

Task<> CloseViewAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    auto& screens = mission.Get<ScreenManager>();
    // With the main screen on top, or no screen at all, there is nothing to go back from and the
    // step only waits. One window is closed at most.
    if (screens.TopScreen() && !screens.IsOnTop<IMainScreen>()) co_await screens.TopScreen()->GoBackAsync();
    co_await screens.WaitForAllAnimAsync(token);
}

Task<> ScrollMapViewAction::ExecuteAsync(Container& mission, CancellationToken token) const {
    return mission.Get<MapLandMediator>().ScrollToBuildingAsync(_buildingNumber, 0.75f, std::move(token));
}

Task<> ScrollBankViewAction::ExecuteAsync(Container& mission, CancellationToken) const {
    mission.Get<ViewManager>().Find<BankView>()->ScrollToViewAnim(_category);
    return {};
}

Task<> ForceShowDailyBonusAction::ExecuteAsync(Container& mission, CancellationToken) const {
    return mission.Get<DailyBonusController>().TryShowDailyBonusAsync(true);
}

Task<> ForceShowNoticeAction::ExecuteAsync(Container& mission, CancellationToken) const {
    auto& notices = mission.Get<NoticeController>();
    const auto& quiet = mission.Get<QuietMoment>();
    const auto& screens = mission.Get<ScreenManager>();
    // The waits below take no token, so that cancelling the step does not leave this switch on.
    notices.IgnoreTutorialStep = true;
    co_await notices.DequeueAllAsync(); // never throws
    // The welcome back opens in the frame after a quiet moment. There is none while a window is open.
    co_await WaitUntil([&] { return quiet.IsNow() || !screens.IsOnTop<IMainScreen>(); });
    // If the quiet moment is seen in frame 10, the welcome back opens in frame 11, and the switch
    // must still be on then.
    co_await NextFrame();
    notices.IgnoreTutorialStep = false;
}

Task<> NoticeIgnoreTutorialStepAction::ExecuteAsync(Container& mission, CancellationToken) const {
    mission.Get<NoticeController>().IgnoreTutorialStep = true;
    return {};
}

} // namespace Client
