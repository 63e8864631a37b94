/*
 * Gives the screen its handles on the window: the text, the effect, the picture and two clicks. It
 * forwards calls to the referenced objects and decides nothing about their order, which is up to
 * the screen.
 */
#pragma once

#include "bonuses/offline/time_skip/idle_time_reward_view.h"
#include "engine/canvas/graphics/label.h"
#include "shop/rewards/card_fx.h"
#include "ui/buttons/ui_button.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Client {

// The window of the IdleTimeScreen.
class IdleTimeView : public UIPopupView {
public:
    static constexpr AddressableView Addressable{"IdleTimeView", UIViewLayer::Main};
    static void Describe(TypeRegistry& types);

    IdleTimeRewardView& ViewRef() const { return *_viewRef; }
    void SetTxtAmount(std::string_view text) { _txtAmount->SetText(text); }
    // Played at the transform of the picture, so the two stay together.
    void PlayFx() { _cardFx->Play(_viewRef->Tm()); } // sparks and a sound

    void SetPreviewState(bool isShown) { _pPreview->SetActive(isShown); } // it asks for the first tap
    // Switches the whole object of the button, so until the coins are out there is nothing to tap.
    void SetButtonEnabled(bool isShown) { _btContinue->Object().SetActive(isShown); }
    Event<>& BeginOpeningClick() const { return _btBegin->Click; }
    Event<>& ContinueClick() const { return _btContinue->Click; }

private:
    Engine::Ref<UIButton> _btBegin, _btContinue;
    Engine::Ref<Engine::Label> _txtAmount;
    Engine::Ref<IdleTimeRewardView> _viewRef;
    Engine::Ref<Engine::SceneObject> _pPreview;
    Engine::Ref<CardFx> _cardFx;
};

} // namespace Client
