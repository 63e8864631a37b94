/*
 * Locks a popup's closing and unlocks it after a delay, unless that wait is cancelled.
 */
#include "ui/dormant/close_with_delay_helper.h"

#include "base/tasks/waits.h"

using namespace Engine;

namespace Vantor {

static Task<> EnableCloseAsync(Ref<UIPopupView> view, float afterSeconds, CancellationToken token) {
    co_await RealDelay(afterSeconds, token);
    // The popup may have gone during the wait.
    if (view) view->SetCloseEnabled(true);
}

void CloseWithDelayHelper::Start() {
    // Replaced before Token() is taken, so that Stop() cancels this wait.
    _wait = {};
    _view->SetCloseEnabled(false);
    EnableCloseAsync(_view, _delay, _wait.Token()).Forget();
}

} // namespace Vantor
