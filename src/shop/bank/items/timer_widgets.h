#pragma once

#include "engine/canvas/graphics/label.h"
#include "framework/helpers/ui_extensions.h"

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

// A time on a card that makes room for it.
class ItemTimerWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    // Without a text it is hidden.
    void SetTimerText(std::string_view text) {
        _pTimer->SetActive(!text.empty());
        _txtTimer->SetText(text);
        UIExtensions::RecursiveUpdateLayout(Tm());
    }

private:
    Engine::Ref<Engine::SceneObject> _pTimer;
    Engine::Ref<Engine::Label> _txtTimer;
};

} // namespace Client
