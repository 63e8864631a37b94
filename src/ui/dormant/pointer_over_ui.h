#pragma once

#include "engine/scene/scene_object.h"

#include <cstdint>
#include <optional>

namespace Vantor {

// Marks the graphic on its object as one that counts for those who ask with `hitOnlyFilter`.
class UIClickFilter : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);
};

namespace UiInputExtensions {

enum class PointerOverUIResult {
    OnUI,
    PassUI,       // the touch is meant for the world
    OnFilteredUI, // over the UI, but over nothing that has a UIClickFilter
};

// Where a finger is; without an id, the mouse with its button down.
PointerOverUIResult IsPointerOverUIGameObject(bool hitOnlyFilter, std::optional<std::int64_t> pointerId = {});

// Where the mouse is, if that is over the UI. Otherwise where a finger has just come down: the given one, or any.
PointerOverUIResult IsPointerOverUIObject(bool hitOnlyFilter, std::optional<std::int64_t> pointerId = {});

} // namespace UiInputExtensions

} // namespace Vantor
