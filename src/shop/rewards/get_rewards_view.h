#pragma once

#include "framework/helpers/ui_extensions.h"
#include "shop/rewards/card_fx.h"
#include "ui/views/ui_popup_view.h"

namespace Client {

// The window of the GetRewardsScreen.
class GetRewardsView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);

    Engine::Transform& ContentRoot() const { return *_pContentRoot; } // of the cards

    // Over the cards and below them. An empty one takes no room.
    void SetDesc(std::string_view text) { UIExtensions::SetText(*_txtDesc, text); }
    void SetDescEx(std::string_view text) { UIExtensions::SetText(*_txtDescEx, text); }

    // Sparks and a sound, where a card comes up.
    void PlayCardFx(const Engine::Transform& card) { _cardFx->Play(card); }

private:
    Engine::Ref<Engine::Transform> _pContentRoot;
    Engine::Ref<Engine::Label> _txtDesc, _txtDescEx;
    Engine::Ref<CardFx> _cardFx;
};

} // namespace Client
