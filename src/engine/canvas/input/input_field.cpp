#include "engine/canvas/input/input_field.h"

#include "engine/scene/behaviour_type.h"

#include <SDL.h>

namespace Engine {

void InputField::Describe(TypeRegistry& types) {
    BehaviourType<InputField>(types, "Engine.InputField").Field("_label", &InputField::_label);
}

void InputField::OnEnable() {
    SDL_AddEventWatch(Hear, this);
    SDL_StartTextInput(); // a phone shows its keyboard
    Show();
}

void InputField::OnDisable() {
    SDL_StopTextInput();
    SDL_DelEventWatch(Hear, this);
}

int InputField::Hear(void* field, SDL_Event* event) {
    static_cast<InputField*>(field)->Take(*event);
    return 0;
}

void InputField::Take(const SDL_Event& event) {
    constexpr int mostBytes = 20; // what its box has room for
    if (event.type == SDL_TEXTINPUT) {
        const std::string_view typed = event.text.text;
        if (std::ssize(_text) + std::ssize(typed) <= mostBytes) _text += typed;
    } else if (event.type == SDL_KEYDOWN && event.key.keysym.sym == SDLK_BACKSPACE && !_text.empty()) {
        while (_text.size() > 1 && (_text.back() & 0xC0) == 0x80) _text.pop_back(); // the later bytes of a letter
        _text.pop_back();
    } else {
        return;
    }
    Show();
}

} // namespace Engine
