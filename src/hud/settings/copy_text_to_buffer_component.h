#pragma once

#include "engine/canvas/graphics/label.h"
#include "engine/canvas/input/button.h"
#include "engine/device/desktop.h"

namespace Client {

// A click on its button copies what a label says.
class CopyTextToBufferComponent : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnCreate() override {
        _clicked = _button->OnClick.Subscribe([this] { Engine::Desktop::CopyToClipboard(_text->Text()); });
    }

    Engine::Ref<Engine::Button> _button;
    Engine::Ref<Engine::Label> _text;
    Subscription _clicked;
};

} // namespace Client
