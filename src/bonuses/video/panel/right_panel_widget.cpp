/*
 * Draws a channel's button by its state: hidden, an offer with sound and animation, or a bonus
 * counting down.
 */
#include "bonuses/video/panel/right_panel_widget.h"

namespace Client {

void RightPanelWidget::SetState(RightPanelState state) {
    // A repeated state ends here, so refreshing an offer does not play its sound again.
    if (state == RightPanelState::Pause || state == _state) return;
    _state = state;
    const bool isOffer = state == RightPanelState::CommonShow;
    Object().SetActive(state != RightPanelState::Hide);
    _goOffer->SetActive(isOffer);
    _timer->Activate(state == RightPanelState::AppliedShow);
    _animation->SetEnabled(isOffer);
    if (!isOffer) return;
    Tm().SetAsLastSibling(); // over its neighbours while it springs up
    _sounds->Play(_offerSound);
}

void RightPanelWidget::SetInfo(const RightPanelViewData& data) {
    _icon->SetSprite(data.Sprite);
    _text->SetText(data.Text);
}

void RightPanelWidget::UpdateTimer(float current, float max, bool isText) {
    if (isText) return _timer->UpdateTimer(current, max);
    // With 15 of 60 seconds left the bar is set to 0.75, and the next line runs it to full over
    // those 15. max must not be zero.
    _progressBar->SetValue((max - current) / max, false);
    _progressBar->SetValue(1, current, AnimDirection::Forward);
}

} // namespace Client
