/*
 * Counts a label down: the two-argument UpdateTimer sets the time and starts the CountDown loop,
 * which feeds the one-argument form until its token is cancelled.
 */
#include "shop/widgets/text_timer_widget.h"

#include "base/tasks/waits.h"
#include "base/time/clock.h"
#include "framework/text/time_extensions.h"

namespace Client {

void TextTimerWidget::UpdateTimer(float currentSec, float) {
    UpdateTimer(currentSec);
    _countdown = {};
    CountDown(_countdown.Token()).Forget();
}

void TextTimerWidget::UpdateTimer(float currentSec) {
    _value = currentSec;
    _txtTimer->SetText(ToLocalizedTime(currentSec));
}

void TextTimerWidget::Activate(bool isActive) {
    Object().SetActive(isActive);
    if (!isActive) CancelCurrent();
}

Task<> TextTimerWidget::CountDown(CancellationToken token) {
    while (true) {
        const double since = Clock::Time();
        co_await GameDelay(1, token);
        // The measured time is taken off, not a flat second: 65 after a wait of 1.02 leaves 63.98.
        UpdateTimer(_value - static_cast<float>(Clock::Time() - since));
    }
}

} // namespace Client
