/*
 * Shows a card count on a progress bar, as text and as a filled share. The public setters that
 * work at once combine the text call with the bar call.
 */
#include "screens/managers/cards/manager_slider_widget.h"

#include "base/text/text.h"

namespace Client {

void ManagerSliderWidget::SetCardsInfo(int count, int required) {
    SetCardsTxt(CountText(count, required));
    SetSlider(count, required, 0, AnimDirection::None);
}

void ManagerSliderWidget::SetFull(std::string_view text) {
    SetCardsTxt(text);
    _bar->SetValue(1, AnimDirection::None);
}

void ManagerSliderWidget::SetSlider(int count, int required, float duration, AnimDirection direction) {
    // A requirement below 1 counts as full, which also avoids dividing by zero. 3 of 8 gives
    // 0.375.
    _bar->SetValue(required < 1 ? 1 : static_cast<float>(count) / static_cast<float>(required), duration, direction);
}

std::string ManagerSliderWidget::CountText(int count, int required) { return Text::Format("{0}/{1}", count, required); }

} // namespace Client
