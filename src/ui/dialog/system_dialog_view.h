/*
 * Holds the widgets of the system dialog and small setters for them. SystemDialogScreen drives it:
 * it asks for the default terms, translates them where its arguments are empty, and then passes
 * finished texts back in.
 */
#pragma once

#include "engine/canvas/graphics/image.h"
#include "ui/buttons/ui_button.h"
#include "ui/views/ui_popup_view.h"
#include "ui/views/view_manager.h"

namespace Vantor {

// A title, a picture, some lines and one button.
class SystemDialogView : public UIPopupView {
public:
    static void Describe(TypeRegistry& types);
    static constexpr AddressableView Addressable{"View - SystemDialog", UIViewLayer::LoadingScreen};

    // Still a term: the caller has to translate it before giving it to a setter.
    const std::string& DefaultTitleTerm() const { return _defaultTitleTerm; }
    const std::string& DefaultBtTerm() const { return _defaultBtTerm; }

    // An empty icon selects _defaultIcon, so a picture from an earlier showing does not remain.
    void SetMainPanel(const Engine::Asset<Engine::Sprite>& icon, std::string_view text) {
        _imgIcon->SetSprite(icon ? icon : _defaultIcon);
        _text->SetText(text);
    }
    // The title is set even when the button is hidden.
    void SetupButton(bool hasButton, const std::string& text) {
        _uiButton->Object().SetActive(hasButton);
        _uiButton->SetTitleText(text);
    }
    // The button's own event, not a copy, so listeners hang on the button itself.
    Event<>& BtClick() const { return _uiButton->Click; }

private:
    void Check() const {
        Engine::Localize::CheckTerm(_defaultTitleTerm);
        Engine::Localize::CheckTerm(_defaultBtTerm);
    }

    std::string _defaultTitleTerm, _defaultBtTerm;
    Engine::Asset<Engine::Sprite> _defaultIcon;
    Engine::Ref<Engine::Image> _imgIcon;
    Engine::Ref<Engine::Label> _text;
    Engine::Ref<UIButton> _uiButton;
};

} // namespace Vantor
