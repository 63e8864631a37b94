#pragma once

#include "engine/drawing/renderers/particle_system.h"
#include "ui/buttons/holder_button.h"
#include "ui/buttons/ui_button.h"

namespace Vantor {

// Repeats until the finger lifts or slides off. While it is not interactable, another object is shown in its place.
class HolderButton : public RepeatingButton, public Engine::IPointerExit {
public:
    static void Describe(TypeRegistry& types);

    void SetInteractable(bool interactable);
    void ResetAction() { Hold.Clear(); }

    void OnPointerExit(const Engine::Finger&) override { Reset(); }

private:
    Engine::Ref<Engine::SceneObject> _onDisabled;
};

// Lets sparks fly at each pulse of a button that is held.
class UIButtonHolderPlayParticles : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnCreate() override;

    Engine::Ref<HolderButtonSingle> _holderButton;
    std::vector<Engine::Ref<Engine::ParticleSystem>> _particleSystem;

    Subscription _pulsed;
};

// Shows objects only while a button is interactable, and closes the gap that they leave in its own row or column.
class UIInteractableListener : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetObjectsEnabledState(bool isEnabled);

private:
    void OnCreate() override;
    void OnEnable() override { SetObjectsEnabledState(_uiButton->Interactable()); }

    Engine::Ref<UIButton> _uiButton; // by default the one on its object
    std::vector<Engine::Ref<Engine::SceneObject>> _objectsToActivate;

    Subscription _changed;
};

} // namespace Vantor
