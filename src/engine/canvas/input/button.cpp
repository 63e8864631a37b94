#include "engine/canvas/input/button.h"

#include "engine/scene/behaviour_type.h"

namespace Engine {

void Button::Describe(TypeRegistry& types) {
    BehaviourType<Button>(types, "Engine.Button").Field("_interactable", &Button::Interactable);
}

} // namespace Engine
