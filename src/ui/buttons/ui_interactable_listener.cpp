/*
 * Shows and hides objects along with a button's interactable state, then lays out its own
 * transform anew.
 */
#include "ui/buttons/ui_interactable_listener.h"

#include "framework/helpers/game_object_extensions.h"
#include "framework/helpers/ui_extensions.h"

using namespace Engine;

namespace Vantor {

void UIInteractableListener::OnCreate() {
    if (!_uiButton) _uiButton = GetExistingComponent<UIButton>(Object());
    _changed =
        _uiButton->InteractableChanged.Subscribe([this](bool interactable) { SetObjectsEnabledState(interactable); });
    // The event reports only later calls of SetInteractable, so the present state is applied by
    // hand.
    SetActive(_objectsToActivate, _uiButton->Interactable());
}

void UIInteractableListener::SetObjectsEnabledState(bool isEnabled) {
    SetActive(_objectsToActivate, isEnabled);
    UIExtensions::RecursiveUpdateLayout(Tm());
}

} // namespace Vantor
