/*
 * Moves a timer bar to its place and then towards empty, and switches a spline walker together
 * with its component.
 */
#include "shop/dormant/small_widgets.h"

#include "ui/controls/fill_image_utility.h"

namespace Client {

void ImageTimerWidget::UpdateTimer(float currentSec, float maxSec) {
    using FillImageUtility::FillProgress;
    if (currentSec <= 0.1f) {
        FillProgress(0, *_imgFill, *_pProgressBar, AnimDirection::Both);
        return;
    }
    // The refs are captured as copies, because OnEnd may call this after UpdateTimer has returned.
    // With 15 of 60 seconds left the bar goes to 0.25 first, then to 0.
    const auto runEmpty = [fill = _imgFill, track = _pProgressBar, currentSec] {
        FillProgress(0, *fill, *track, AnimDirection::Back, currentSec);
    };
    if (Engine::Tween toStart = FillProgress(currentSec / maxSec, *_imgFill, *_pProgressBar); toStart.IsRunning())
        toStart.OnEnd(runEmpty);
    else
        runEmpty();
}

void TrailBezierComponent::OnEnable() {
    _walker->Spline().Refresh();
    _walker->SetEnabled(true);
}

void TrailBezierComponent::OnDisable() {
    if (_walker) _walker->SetEnabled(false);
}

} // namespace Client
