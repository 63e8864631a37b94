#pragma once

#include "engine/canvas/graphics/label.h"

namespace Client {

// How long an item is still to be had. An AutoTimerMediator keeps it up to date.
class AutoTimerWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetTimer(std::string_view text) { _txtTimer->SetText(text); }
    void SetActiveState(bool isActive) { _gameObject->SetActive(isActive); }

private:
    Engine::Ref<Engine::SceneObject> _gameObject; // all of it that is seen
    Engine::Ref<Engine::Label> _txtTimer;
};

} // namespace Client
