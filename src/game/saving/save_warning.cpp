/*
 * Watches in an endless loop whether the profile is saved, and raises a notice when it is not. The
 * token ends the loop.
 */
#include "game/saving/save_warning.h"

#include "data/save/player_profile_service.h"
#include "economy/notices/notice_controller.h"
#include "economy/notices/quiet_moment.h"
#include "framework/text/localization_helper.h"

namespace Client {

constexpr float SecondsOfSilence = 600; // a disk that is full now and then is not worth a message each time

SaveNotice::SaveNotice()
    : SystemDialogArgs{.TextBody = LocalizationHelper::GetTranslation("Window/SystemDialog/NotSaved"),
          .SpriteName = "notice-unsaved",
          .TitleText = LocalizationHelper::GetTranslation("Window/SystemDialog/NotSavedTitle")} {}

Task<> SaveWarning::WatchAsync(CancellationToken token) {
    while (true) {
        // Both must hold at the same check, so a failure that is mended before a quiet moment goes
        // untold.
        co_await WaitUntil([this] { return !_profile.IsSaved() && _quiet.IsNow(); }, token);
        co_await _notices.NotifyAsync(std::make_shared<SaveNotice>());
        co_await WaitUntil([this] { return _profile.IsSaved(); }, token);
        // The silence starts only once saving works again; a new failure within it is told
        // afterwards if it still lasts.
        co_await RealDelay(SecondsOfSilence, token);
    }
}

} // namespace Client
