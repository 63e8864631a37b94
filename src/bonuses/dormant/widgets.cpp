/*
 * Sets texts, colours and visible parts of the widgets by state. For a step of the ladder,
 * SetItemState picks the time text that goes with the state, and SetTimeActive then shows or hides
 * that one.
 */
#include "bonuses/dormant/widgets.h"

namespace Client {

void UISetTextAndColor::SetUpTextColor(SlotActiveType type, std::string_view text) {
    _text->SetText(text);
    switch (type) {
    case SlotActiveType::NotReceived: return _text->SetColor(_defaultColor);
    case SlotActiveType::Current: return _text->SetColor(_activeColor);
    case SlotActiveType::Received: return _text->SetColor(_unActiveColor);
    // None ends here too, after the text has already been set.
    default: throw OutOfRangeError("type");
    }
}

void ProductionBonusesViewStepWidget::SetItemState(ProductionBonusWidgetState state) {
    using enum ProductionBonusWidgetState;
    // Checked before anything is changed, so a bad value leaves the step as it was.
    if (state != Active && state != Blocked && state != Inactive) throw OutOfRangeError("state");
    _active->SetActive(state == Active);
    _blocked->SetActive(state == Blocked);
    _inactive->SetActive(state == Inactive);
    // Has to come before SetTimeActive, which compares with it. A blocked step uses the inactive
    // text.
    _txtTimerCurr = state == Active ? _txtTimeActive : _txtTimeInactive;
    SetTimeActive(state != Inactive);
}

void ProductionBonusesViewStepWidget::SetTimeActive(bool isShown) {
    // The text that does not go with the state is hidden in either case.
    for (const auto& time : {_txtTimeActive, _txtTimeInactive})
        time->Object().SetActive(isShown && time == _txtTimerCurr);
}

void ProductionBonusesViewStepWidget::SetTime(std::string_view text) {
    // Both texts are written, so the time is right whichever is shown after a change of state.
    _txtTimeActive->SetText(text);
    _txtTimeInactive->SetText(text);
}

} // namespace Client
