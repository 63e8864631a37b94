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
    InputField& self = *static_cast<InputField*>(field);
    if (event->type == SDL_TEXTINPUT) self.Type(event->text.text);
    if (event->type == SDL_KEYDOWN && event->key.keysym.sym == SDLK_BACKSPACE) self.Erase();
    return 0;
}

void InputField::Type(std::string_view letters) {
    constexpr int mostBytes = 20; // what its box has room for
    if (std::ssize(_text) + std::ssize(letters) <= mostBytes) _text += letters;
    Show();
}

void InputField::Erase() {
    while (_text.size() > 1 && (_text.back() & 0xC0) == 0x80) _text.pop_back(); // the later bytes of a letter
    if (!_text.empty()) _text.pop_back();
    Show();
}

} // namespace Engine
