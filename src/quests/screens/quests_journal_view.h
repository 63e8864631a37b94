#pragma once

#include "engine/canvas/graphics/image.h"
#include "ui/buttons/ui_button.h"
#include "ui/controls/ui_progress_bar.h"
#include "ui/tutorial/tutorial_redirect.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Client {

// The card of one quest in the journal.
class QuestJournalItemView : public Engine::Behaviour, public ITutorialRedirect {
public:
    static void Describe(TypeRegistry& types);

    Event<>& CollectClick() const { return _button->Click; }
    Event<>& HelperClick() const { return _buttonHelper->Click; }
    Event<>& CheckboxClick() const { return _checkBox->Click; }

    void SetTask(std::string_view title, Engine::Asset<Engine::Sprite> icon, bool isWhitened);
    void SetProgress(std::string_view text, float fill);
    void SetCanCollect(bool canCollect); // in the place of the way there
    void SetCanShowTheWay(bool canShow) { _buttonHelper->SetInteractable(canShow); }
    void SetFollowed(bool isFollowed) { _checkboxMark->SetActive(isFollowed); }

    // The picture, if there is one, and the lines that are not empty.
    void SetRewards(Engine::Asset<Engine::Sprite> icon, std::string_view first, std::string_view second);

    Engine::Ref<Engine::SceneObject> GetTutorialButton() const override { return _button->Object(); }

private:
    Engine::Ref<UIButton> _button, _buttonHelper, _checkBox;
    Engine::Ref<UIProgressBar> _barProgress;
    Engine::Ref<Engine::Label> _txtTask, _txtReward1, _txtReward2;
    Engine::Ref<Engine::SceneObject> _checkboxMark;
    Engine::Ref<Engine::Image> _questIcon, _chestImg;
    Engine::Asset<Engine::Material> _whiteMaterial;
};

// The journal's window: a card for each quest that can be visible, and praise for when none is left.
class QuestsJournalView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);
    static constexpr AddressableView Addressable{"QuestsJournalView", UIViewLayer::Main};

    const std::vector<Engine::Ref<QuestJournalItemView>>& Items() const { return _items; }
    void SetAllDone(bool isAllDone) { _pWin->SetActive(isAllDone); }

private:
    std::vector<Engine::Ref<QuestJournalItemView>> _items;
    Engine::Ref<Engine::SceneObject> _pWin;
};

} // namespace Client
