#include "economy/notices/quiet_moment.h"

#include "economy/notices/notice_controller.h"
#include "engine/app.h"
#include "ui/locker/screen_locker.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"
#include "ui/tutorial/tutorial_step_controller.h"

namespace Client {

bool QuietMoment::IsNow() const {
    const ITutorialStepController* tutorial = _tutorial.Get();
    return IsIslandFree() && !_notices.IsNoticeVisible() && !(tutorial && tutorial->HasActiveStep());
}

Task<> QuietMoment::WaitAsync(CancellationToken token) const {
    return WaitUntil([this] { return IsNow(); }, std::move(token));
}

bool QuietMoment::IsIslandFree() const {
    return _screens.IsOnTop<IMainScreen>() && !_screens.IsAnyAnimInProgress() && !_locker.Get()->IsLocked() &&
           !Engine::App::IsLoading;
}

} // namespace Client
