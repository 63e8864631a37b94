#pragma once

#include "ui/buttons/ui_button.h"

namespace Vantor {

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
