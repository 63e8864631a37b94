/*
 * Shows a value as a bar's width or as an image's fill, and redraws the width when the track
 * changes size.
 */
#include "ui/controls/ui_progress_bar.h"

using namespace Engine;

namespace Vantor {

void UIProgressBar::SetValue(float value, float duration, AnimDirection anim) {
    using namespace FillImageUtility;
    if (IsNotFilled()) {
        FillProgress(value, _imgFill->Rect(), Track(), anim, duration, DefaultEase, _minProgressWidth);
        _shown = Shown{value, Track().Size().x};
    } else {
        FillProgress(value, *_imgFill, anim, duration);
    }
}

void UIProgressBar::LateUpdate() {
    // Redrawn without animation. SetValue stores the new track width, so an unchanged track causes
    // no second redraw.
    if (_shown && _shown->TrackWidth != Track().Size().x) SetValue(_shown->Value, AnimDirection::None);
}

void UIProgressBar::SetText(std::string_view text) {
    if (_txtValue) _txtValue->SetText(text);
}

} // namespace Vantor
