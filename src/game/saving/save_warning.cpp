#include "game/saving/save_warning.h"

#include "data/save/player_profile_service.h"
#include "economy/notices/notice_controller.h"
#include "framework/text/localization_helper.h"
#include "ui/locker/screen_locker.h"
#include "ui/screens/main_screen_mark.h"

namespace Client {

constexpr float SecondsOfSilence = 600; // a disk that is full now and then is not worth a message each time

SaveNotice::SaveNotice()
    : SystemDialogArgs{.TextBody = LocalizationHelper::GetTranslation("Window/SystemDialog/NotSaved"),
          .SpriteName = "notice-unsaved",
          .TitleText = LocalizationHelper::GetTranslation("Window/SystemDialog/NotSavedTitle")} {}

Task<> SaveWarning::WatchAsync(CancellationToken token) {
    while (true) {
        co_await WaitUntil([this] { return !_profile.IsSaved() && IsPlayerFree(); }, token);
        co_await _notices.NotifyAsync(std::make_shared<SaveNotice>());
        co_await WaitUntil([this] { return _profile.IsSaved(); }, token);
        co_await RealDelay(SecondsOfSilence, token);
    }
}

bool SaveWarning::IsPlayerFree() const {
    return _screens.IsOnTop<IMainScreen>() && !_screens.IsAnyAnimInProgress() && !_notices.HasNotices() &&
           !_locker.Get()->IsLocked();
}

} // namespace Client
