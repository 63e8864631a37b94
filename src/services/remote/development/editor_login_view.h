#pragma once

#include "engine/canvas/input/input_field.h"
#include "ui/buttons/ui_button.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Client {

// Where a developer types the name to log in with. It stands in no scene, so players never have it.
class EditorLoginView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);
    static constexpr AddressableView Addressable{"View - EditorLogin", UIViewLayer::LoadingScreen};

    const std::string& Login() const { return _txtLogin->Text(); }
    Event<>& Completed() const { return _btOk->Click; }
    Event<>& Rejected() const { return _btCancel->Click; }

private:
    Engine::Ref<Engine::InputField> _txtLogin;
    Engine::Ref<UIButton> _btOk, _btCancel;
};

} // namespace Client
