#pragma once

#include "engine/scene/scene_object.h"

namespace Vantor {

// A behaviour on something that the tutorial points at, whose taps are meant for another object: a row and its button.
class ITutorialRedirect {
public:
    virtual ~ITutorialRedirect() = default;
    virtual Engine::Ref<Engine::SceneObject> GetTutorialButton() const = 0; // null: for the object itself after all
};

} // namespace Vantor
