#pragma once

#include "shop/rewards/card_fx.h"
#include "ui/buttons/ui_button.h"
#include "ui/views/ui_popup_view.h"

namespace Client {

// The stage of the OpenChestScreen. Both of its buttons are as large as the screen.
class OpenChestView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);

    Event<>& BeginOpeningClick() const { return _btBegin->Click; }
    Event<>& ContinueClick() const { return _btContinue->Click; }

    // The title and the button that opens; or the room for the cards.
    void SetTitle(std::string_view text) { _txtTitle->SetText(text); }
    void SetPreviewState(bool isPreview);

    // What a tap would do now.
    enum class Prompt { None, Continue, Take };
    void SetPrompt(Prompt prompt);

    // The chest stands below this, which moves between two places.
    Engine::Transform& ChestRef() const { return *_chestRef; }
    Vec3 PosChestNormal() const { return _refChestNormal->LocalPosition(); }
    Vec3 PosChestOpened() const { return _refChestOpened->LocalPosition(); }

    // The cards stand below this, and their places are seen from it.
    Engine::Transform& CardRoot() const { return *_cardsRoot; }
    std::size_t PageSize() const { return _cardRefs.size(); }
    void SetRewardCount(std::size_t count); // arranges so many places
    Vec3 PosCardStart() const { return _cardsRoot->ToLocal(_refCardStart->Position()); }
    Vec3 PosCard(std::size_t place) const { return _cardsRoot->ToLocal(_cardRefs.at(place)->Position()); }
    void PlayCardFx(std::size_t place) { _cardFx->Play(*_cardRefs.at(place)); }

private:
    Engine::Ref<UIButton> _btBegin, _btContinue;
    Engine::Ref<Engine::SceneObject> _pPreview, _pOpening;
    Engine::Ref<Engine::SceneObject> _fakeTakeButton, _goContinueText;
    Engine::Ref<Engine::Label> _txtTitle;

    Engine::Ref<Engine::Transform> _chestRef, _refChestNormal, _refChestOpened; // side by side

    Engine::Ref<Engine::Transform> _cardsRoot, _refCardStart;
    Engine::Ref<Engine::Transform> _cardsRefsRoot; // holds the rows of places
    std::vector<Engine::Ref<Engine::Transform>> _cardRefs;
    Engine::Ref<CardFx> _cardFx;
};

} // namespace Client
