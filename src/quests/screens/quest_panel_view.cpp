/*
 * Fills the quest strip and switches between its three buttons. The choice is kept nowhere but in
 * the scene: ShowOnly sets it and QuestButton reads it back.
 */
#include "quests/screens/quest_panel_view.h"

namespace Client {

void QuestPanelView::SetTotalProgress(std::string_view title, std::string_view progress, float fill) {
    _txtTitle->SetText(title);
    _imTotalProgress->SetText(progress);
    _imTotalProgress->SetValue(fill, AnimDirection::Forward);
}

void QuestPanelView::ShowNextLevel(std::string_view text) {
    ShowOnly(*_btNextLevel);
    _txtNextLvl->SetText(text);
}

UIButton& QuestPanelView::QuestButton() const {
    if (_finishButton->Object().IsActiveSelf()) return *_finishButton;
    return _goProgressPrent->Object().IsActiveSelf() ? *_goProgressPrent : *_btNextLevel;
}

void QuestPanelView::ShowOnly(const UIButton& shown) {
    // Buttons are compared by address, so the argument has to be one of these three.
    for (const auto& button : {_goProgressPrent, _finishButton, _btNextLevel})
        button->Object().SetActive(button.Get() == &shown);
}

} // namespace Client
