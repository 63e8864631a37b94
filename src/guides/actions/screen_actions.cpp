#include "guides/actions/screen_actions.h"

#include "base/log.h"
#include "bonuses/daily/daily_bonus_controller.h"
#include "economy/notices/notice_controller.h"
#include "screens/map/map_land_mediator.h"
#include "shop/bank/bank_view.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"
#include "ui/views/view_manager.h"

namespace Client {

Task<> ShowViewAction::ExecuteAsync(CancellationToken token) {
    auto& screens = Service<ScreenManager>();
    co_await screens.ShowAsync(_screen, _args);
    co_await screens.WaitForAllAnimAsync(token);
    co_await NextFrame(token);
}

Task<> CloseViewAction::ExecuteAsync(CancellationToken token) {
    auto& screens = Service<ScreenManager>();
    if (!screens.TopScreen() || screens.IsOnTop<IMainScreen>()) co_return Log::Error("There is no window to close");
    co_await screens.TopScreen()->GoBackAsync();
    co_await screens.WaitForAllAnimAsync(token);
}

Task<> ScrollMapViewAction::ExecuteAsync(CancellationToken token) {
    return Service<MapLandMediator>().ScrollToBuildingAsync(_buildingNumber, 0.75f, std::move(token));
}

Task<> ScrollBankViewAction::ExecuteAsync(CancellationToken) {
    Service<ViewManager>().Find<BankView>()->ScrollToViewAnim(_category);
    return {};
}

Task<> ForceShowDailyBonusAction::ExecuteAsync(CancellationToken) {
    return Service<DailyBonusController>().TryShowDailyBonusAsync(true);
}

Task<> ForceShowNoticeAction::ExecuteAsync(CancellationToken) {
    auto& notices = Service<NoticeController>();
    notices.IgnoreTutorialStep = true;
    co_await notices.DequeueAllAsync(); // never throws
    notices.IgnoreTutorialStep = false;
}

Task<> NoticeIgnoreTutorialStepAction::ExecuteAsync(CancellationToken) {
    Service<NoticeController>().IgnoreTutorialStep = true;
    return {};
}

} // namespace Client
