/*
 * Hands the parts of the dialog to whoever drives it: two figure slots, the card with its phrase,
 * and the click events. The showing and hiding of the view itself only moves the bars and takes
 * the picture behind them. The accessors dereference their references unchecked, so these must be
 * set before the first call.
 */
#pragma once

#include "engine/canvas/graphics/label.h"
#include "engine/canvas/input/button.h"
#include "tutorial/dialog/dialog_character_slot.h"
#include "ui/layout/ui_screen_texture.h"
#include "ui/views/view_manager.h"

namespace Client {

// Two characters and a phrase over a still of the game, between what comes in from above and from below.
class TutorialDialogView : public UIView {
public:
    static constexpr AddressableView Addressable{"TutorialDialogView", UIViewLayer::Overlay};
    static void Describe(TypeRegistry& types);

    DialogCharacterSlot& Slot(DialogCharacterSide side) const {
        // Any side but Left yields the right slot.
        return side == DialogCharacterSide::Left ? *_charLeft : *_charRight;
    }
    Engine::Transform& CharacterPoolRoot() const { return *_characterPoolRoot; } // where figures wait unseen

    void SetCardShown(bool isShown) { _card->SetActive(isShown); } // on which the phrase stands
    Engine::Label& Phrase() const { return *_text; }
    void SetNextPostEnabled(bool isEnabled) { _pNextPostEnabled->SetActive(isEnabled); }

    Event<>& NextClick() const { return _btNext->OnClick; }
    Event<>& SkipClick() const { return _btSkip->OnClick; }

private:
    Task<> BeforeShowAsync(UIShowFlags flags) override;
    Task<> AfterShowAsync(UIShowFlags flags) override;
    Task<> BeforeHideAsync(UIHideFlags flags) override;
    // Height 0 closes the bars. The task ends after _cutAnimTime, or at once if instant.
    Task<> MoveBarsAsync(float height, bool isInstant);

    Engine::Ref<UIScreenTexture> _uiBlurTexture;
    Engine::Ref<Engine::RectTransform> _topCut, _bottomCut;
    // The time is in real seconds, so a changed game speed does not alter it.
    float _cutHeight = 100, _cutAnimTime = 0.25f;
    Engine::Ref<DialogCharacterSlot> _charLeft, _charRight;
    Engine::Ref<Engine::Transform> _characterPoolRoot;
    Engine::Ref<Engine::Label> _text;
    Engine::Ref<Engine::SceneObject> _card, _pNextPostEnabled;
    Engine::Ref<Engine::Button> _btNext, _btSkip;
};

} // namespace Client
