#pragma once

#include "engine/canvas/graphics/label.h"

union SDL_Event;

namespace Engine {

// One line that is typed. There is no focus: while it is shown it has the keyboard, and writes at its end.
class InputField : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    const std::string& Text() const { return _text; }
    void Type(std::string_view letters);
    void Erase(); // the last letter

private:
    void OnEnable() override;
    void OnDisable() override;
    static int Hear(void* field, SDL_Event* event);
    void Show() { _label->SetText(_text + '|'); }

    Ref<Label> _label;
    std::string _text;
};

} // namespace Engine
