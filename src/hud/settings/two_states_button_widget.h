#pragma once

#include "ui/buttons/ui_button.h"

namespace Client {

// A switch: two buttons in one place, of which one is shown. Whoever hears the click says which.
class TwoStatesButtonWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    Event<> Click;

    void SetActiveState(bool isActive);
    void SetTitleTerm(const std::string& term);

private:
    void OnCreate() override;

    Engine::Ref<UIButton> _btActive, _btUnActive;
    Engine::Ref<Engine::SceneObject> _objActive, _objUnActive;
    Subscription _activeClicked, _unActiveClicked;
};

} // namespace Client
