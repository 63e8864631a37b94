#pragma once

#include "scene/input/scene_input_manager.h"
#include "ui/input/manual_click.h"
#include "ui/tutorial/tutorial_redirect.h"

#include <functional>

namespace Client {

// Makes the collider on its object a button: that of a building, a vehicle, a manager. What lies behind gets no tap.
class BuildingClickHandler : public Engine::Behaviour,
                             public ISceneInputObject,
                             public IManualClick,
                             public ITutorialRedirect {
public:
    static void Describe(TypeRegistry& types);

    std::function<void()> Click; // its owner's; may be empty

    InputHandleResult ProcessClick() override {
        DoClick();
        return InputHandleResult::StopHandling;
    }
    void DoClick() override {
        if (Click) Click();
    }
    Engine::Ref<Engine::SceneObject> GetTutorialButton() const override { return Object(); }
};

} // namespace Client
