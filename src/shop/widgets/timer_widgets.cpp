/*
 * Drives two countdown displays. The text one repeats a one-second wait and rewrites its label;
 * the image one leaves its run to fill animations, first to the current share and then to empty.
 */
#include "shop/widgets/timer_widgets.h"

#include "base/tasks/waits.h"
#include "base/time/clock.h"
#include "framework/text/time_extensions.h"
#include "ui/controls/fill_image_utility.h"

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
        UpdateTimer(_value - static_cast<float>(Clock::Time() - since));
    }
}

void ImageTimerWidget::UpdateTimer(float currentSec, float maxSec) {
    using FillImageUtility::FillProgress;
    // Returns before the division, so a timer of 0 out of 0 does not reach it.
    if (currentSec <= 0.1f) {
        FillProgress(0, *_imgFill, *_pProgressBar, AnimDirection::Both);
        return;
    }
    // Holds copies, because it may run after UpdateTimer has returned.
    const auto runEmpty = [fill = _imgFill, track = _pProgressBar, currentSec] {
        FillProgress(0, *fill, *track, AnimDirection::Back, currentSec);
    };
    // 30 of 60 gives a fill of 0.5. The emptying waits for that tween only if it is running.
    if (Engine::Tween toStart = FillProgress(currentSec / maxSec, *_imgFill, *_pProgressBar); toStart.IsRunning())
        toStart.OnEnd(runEmpty);
    else
        runEmpty();
}

} // namespace Client
