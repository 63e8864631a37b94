#pragma once

#include "engine/canvas/graphics/image.h"
#include "framework/helpers/game_object_extensions.h"
#include "ui/buttons/ui_button.h"
#include "ui/views/ui_view.h"

namespace Client {

// A head and what it says. While it waits for a tap it takes all of them, wherever they are, and else none.
class TutorialTooltipView : public UIView {
public:
    static void Describe(TypeRegistry& types);

    void SetText(std::string_view text) { _text->SetText(text); }
    void SetCharacter(Engine::Asset<Engine::Sprite> head) { _imgCharacter->SetSprite(std::move(head)); }
    void SetTapToContinue(bool isOn) { SetActive(_pTapToContinue, isOn); }

    Event<>& NextClick() const { return _btNext->Click; }

private:
    Engine::Ref<Engine::Label> _text;
    Engine::Ref<Engine::Image> _imgCharacter;
    Engine::Ref<UIButton> _btNext;
    std::vector<Engine::Ref<Engine::SceneObject>> _pTapToContinue;
};

} // namespace Client
