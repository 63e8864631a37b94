#include "engine/canvas/input/button.h"

#include "engine/canvas/graphics/label.h"
#include "engine/scene/behaviour_type.h"

namespace Engine {

void Button::Describe(TypeRegistry& types) {
    BehaviourType<Button>(types, "Engine.Button").Field("_interactable", &Button::Interactable);
}

std::string Button::Words() const {
    std::string words;
    for (const Ref<Label>& label : Object().FindBelow<Label>(Hidden::Skip)) words += label->Text() + '\n';
    return words;
}

} // namespace Engine
