#pragma once

#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/label.h"
#include "ui/buttons/ui_button.h"

namespace Client {

// An offer's button in the side panel, perhaps with the time that is left. The layout is "Offer - Button".
class OfferItemWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Event<>& Click() const { return _button->Click; }

    void SetIcon(Engine::Asset<Engine::Sprite> icon) {
        if (_imgIcon) _imgIcon->SetSprite(std::move(icon));
    }
    void SetTimerActive(bool isActive) { _timerPanel->SetActive(isActive && _txtTimer); }
    void SetTimer(std::string_view text) {
        SetTimerActive(true);
        if (_txtTimer) _txtTimer->SetText(text);
    }

private:
    Engine::Ref<UIButton> _button;
    Engine::Ref<Engine::SceneObject> _timerPanel;
    Engine::Ref<Engine::Image> _imgIcon; // these two may be missing
    Engine::Ref<Engine::Label> _txtTimer;
};

} // namespace Client
