/*
 * Greys and restores buttons with two marks that are set and cleared together, the replaced
 * material and the disabled look.
 */
#include "guides/pointing/button_manager.h"

#include "ui/buttons/holder_button.h"
#include "ui/buttons/ui_button.h"

namespace Client {

static void MarkAsDisabled(const Engine::SceneObject& button, bool isDisabled) {
    // An object may carry either kind of button, both or none.
    if (const auto plain = button.Find<UIButton>()) plain->SetVisualInteractionDisabled(isDisabled);
    if (const auto held = button.Find<HolderButtonSingle>()) held->SetVisualInteractionDisabled(isDisabled);
}

void ButtonManager::DisableButton(UIMaterialReplace& button) {
    button.EnableForceReplaced();
    MarkAsDisabled(button.Object(), true);
}

void ButtonManager::EnableButton(UIMaterialReplace& button) {
    button.DisableForceReplaced();
    MarkAsDisabled(button.Object(), false);
}

void ButtonManager::SetAllGrey(bool isGrey) {
    // Unset means not searched yet. An empty list counts as searched, so the search is not
    // repeated.
    if (!_buttons) {
        _buttons = _canvas->GetComponentsInChildren<UIMaterialReplace>();
        std::ranges::copy(_works->Object().FindBelow<UIMaterialReplace>(), std::back_inserter(*_buttons));
    }
    for (const auto& button : *_buttons) {
        // The list is kept between calls, so a reference in it may be null by now.
        if (button) (isGrey ? DisableButton : EnableButton)(*button);
    }
}

} // namespace Client
