/*
 * Passes the clicks of both buttons on as one Click. A click changes nothing by itself: the look
 * stays until someone calls SetActiveState.
 */
#include "hud/settings/two_states_button_widget.h"

namespace Client {

void TwoStatesButtonWidget::OnCreate() {
    _activeClicked = _btActive->Click.Subscribe([this] { Click.Raise(); });
    _unActiveClicked = _btUnActive->Click.Subscribe([this] { Click.Raise(); });
}

void TwoStatesButtonWidget::SetActiveState(bool isActive) {
    _objActive->SetActive(isActive);
    _objUnActive->SetActive(!isActive);
}

void TwoStatesButtonWidget::SetTitleTerm(const std::string& term) {
    // The hidden button gets the title too, since it may be shown next.
    _btActive->SetTitleTerm(term);
    _btUnActive->SetTitleTerm(term);
}

} // namespace Client
