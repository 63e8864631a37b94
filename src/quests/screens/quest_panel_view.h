#pragma once

#include "ui/buttons/ui_button.h"
#include "ui/controls/ui_progress_bar.h"
#include "ui/views/ui_view.h"

namespace Client {

// The strip of the main screen for the followed quest. It is one of three buttons at a time: how far the quest has
// come, its reward to collect, or the way to the next island.
class QuestPanelView : public UIView {
public:
    static void Describe(TypeRegistry& types);

    Event<>& InfoClick() const { return _goProgressPrent->Click; }
    Event<>& FinishClick() const { return _finishButton->Click; }
    Event<>& NextLevelClick() const { return _btNextLevel->Click; }

    void SetPanelVisible(bool isVisible) { _fullPanel->SetActive(isVisible); }
    void SetCanComplete(bool canComplete) { ShowOnly(canComplete ? *_finishButton : *_goProgressPrent); }
    void SetTotalProgress(std::string_view title, std::string_view progress, float fill);
    void ShowNextLevel(std::string_view text);

    UIButton& QuestButton() const; // the one that is shown

private:
    void ShowOnly(const UIButton& shown);

    Engine::Ref<Engine::SceneObject> _fullPanel;
    Engine::Ref<UIButton> _goProgressPrent, _finishButton, _btNextLevel;
    Engine::Ref<UIProgressBar> _imTotalProgress;
    Engine::Ref<Engine::Label> _txtTitle, _txtNextLvl;
};

} // namespace Client
