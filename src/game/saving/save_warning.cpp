#include "game/saving/save_warning.h"

#include "data/save/player_profile_service.h"
#include "economy/notices/notice_controller.h"
#include "framework/text/localization_helper.h"
#include "ui/locker/screen_locker.h"
#include "ui/screens/main_screen_mark.h"

namespace Client {

namespace {

constexpr auto NotSaved = "Window/SystemDialog/NotSaved", NotSavedTitle = "Window/SystemDialog/NotSavedTitle";
constexpr auto SavedAgain = "Window/SystemDialog/SavedAgain", SavedAgainTitle = "Window/SystemDialog/SavedAgainTitle";

constexpr float SecondsOfSilence = 600; // a disk that is full now and then is not worth a message each time

} // namespace

SaveNotice::SaveNotice(std::string_view bodyTerm, std::string_view titleTerm, std::string picture)
    : SystemDialogArgs{.TextBody = LocalizationHelper::GetTranslation(bodyTerm),
          .SpriteName = std::move(picture),
          .TitleText = LocalizationHelper::GetTranslation(titleTerm)} {}

Task<> SaveWarning::WatchAsync(CancellationToken token) {
    while (true) {
        co_await WaitUntil([this] { return !_profile.IsSaved() && IsPlayerFree(); }, token);
        co_await _notices.NotifyAsync(std::make_shared<SaveNotice>(NotSaved, NotSavedTitle, "notice-unsaved"));
        co_await WaitUntil([this] { return _profile.IsSaved() && IsPlayerFree(); }, token);
        co_await _notices.NotifyAsync(std::make_shared<SaveNotice>(SavedAgain, SavedAgainTitle, "notice-saved"));
        co_await RealDelay(SecondsOfSilence, token);
    }
}

bool SaveWarning::IsPlayerFree() const {
    return _screens.IsOnTop<IMainScreen>() && !_screens.IsAnyAnimInProgress() && !_notices.HasNotices() &&
           !_locker.Get()->IsLocked();
}

} // namespace Client
