/*
 * Leads the player from the rating prompt to the store or to a support mail, and reports the
 * outcome through WindowClosed. A caller that names its screen skips the prompt and goes straight
 * to the store.
 */
#include "services/rating/rate_us_controller.h"

#include "economy/notices/notice_controller.h"
#include "ecs/contexts/game_context.h"
#include "engine/device/desktop.h"
#include "framework/core_config.h"
#include "services/rating/email_dispatch_controller.h"
#include "services/rating/rate_us_ecs_model.h"
#include "services/rating/rate_us_screen.h"
#include "ui/dialog/show_dialog.h"

namespace Client {

Task<> RateUsController::ShowRateUsWindowAsync(std::string fromScreen) {
    if (_game.Has<CRateUsWasUsed>() || _config.RateUrl.empty()) co_return;
    if (!fromScreen.empty()) co_return OpenRateUsUrl({fromScreen, "0", RateUsResult::None});

    // The screen writes its answer into this shared object, which is read once the wait is over.
    // It stays at None if the screen closes without answering.
    const auto answer = std::make_shared<RateUsArgs>();
    co_await _screens.ShowAndWaitAsync<RateUsScreen>(answer);
    // No stars lead to the store just as four or five do; one to three lead to the mail.
    if (answer->Result == RateUsResult::Zero || answer->Result == RateUsResult::RateUs) OpenStore();
    // Not awaited, so WindowClosed is raised without waiting for the player's decision about the
    // mail.
    if (answer->Result == RateUsResult::UnderMinStars) OfferMailAsync().Forget();
    WindowClosed.Raise({"RateUsScreen", std::to_string(answer->StarCount), answer->Result});
}

void RateUsController::OpenRateUsUrl(const RateUsInfo& info) {
    OpenStore();
    WindowClosed.Raise(info);
}

void RateUsController::OpenStore() const { Engine::Desktop::OpenLink(_config.RateUrl); }

Task<> RateUsController::OfferMailAsync() {
    if (_config.SupportEMail.empty()) co_return;
    co_await _notices.DequeueAllAsync();
    const SystemDialogResult answer = co_await ShowSystemDialogAsync(
        _screens, "Window/RateUs/DoYouWantSend", "Window/RateUs/BtDoYouWantSend", "Window/SystemDialog/MailTitle");
    if (answer == SystemDialogResult::Ok) co_await _mail.SendEmailToSupportAsync("Window/RateUs/EmailTextBody", {});
}

} // namespace Client
