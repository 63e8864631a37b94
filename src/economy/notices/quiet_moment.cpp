/*
 * Tells whether an unasked window may open by testing the screens, the locker, the app and the
 * notices; waiting is that same test, put to WaitUntil.
 */
#include "economy/notices/quiet_moment.h"

#include "economy/notices/notice_controller.h"
#include "engine/app.h"
#include "ui/locker/screen_locker.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"

namespace Client {

bool QuietMoment::IsNow() const {
    return _screens.IsOnTop<IMainScreen>() && !_screens.IsAnyAnimInProgress() && !_locker.Get()->IsLocked() &&
           !Engine::App::IsLoading && !_notices.IsNoticeVisible() && !_notices.HasActiveStep();
}

Task<> QuietMoment::WaitAsync(CancellationToken token) const {
    // The test captures this, so the QuietMoment must outlive the wait.
    return WaitUntil([this] { return IsNow(); }, std::move(token));
}

} // namespace Client
