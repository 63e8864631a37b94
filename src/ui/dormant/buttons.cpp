/*
 * Keeps scene objects and particles in step with the state of buttons. The two listeners subscribe
 * in OnCreate and keep the subscription as a member.
 */
#include "ui/dormant/buttons.h"

#include "framework/helpers/game_object_extensions.h"
#include "framework/helpers/ui_extensions.h"

using namespace Engine;

namespace Vantor {

void HolderButton::SetInteractable(bool interactable) {
    // Without a change, neither object is touched.
    if (!ChangeInteractable(interactable)) return;
    if (_onDisabled) _onDisabled->SetActive(!interactable);
    Object().SetActive(interactable);
}

void UIButtonHolderPlayParticles::OnCreate() {
    _pulsed = _holderButton->HoldWithCooldown.Subscribe([this] {
        for (const Ref<ParticleSystem>& particles : _particleSystem) particles->Play();
    });
}

void UIInteractableListener::OnCreate() {
    // Has to be settled here, because OnEnable uses _uiButton without a check.
    if (!_uiButton) _uiButton = GetExistingComponent<UIButton>(Object());
    _changed =
        _uiButton->InteractableChanged.Subscribe([this](bool interactable) { SetObjectsEnabledState(interactable); });
    SetActive(_objectsToActivate, _uiButton->Interactable());
}

void UIInteractableListener::SetObjectsEnabledState(bool isEnabled) {
    SetActive(_objectsToActivate, isEnabled);
    // Comes after the switching, so that the layout is computed from the objects now active.
    UIExtensions::RecursiveUpdateLayout(Tm());
}

} // namespace Vantor
