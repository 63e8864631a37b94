#pragma once

#include "engine/canvas/input/button.h"

namespace Vantor {

// For the clear shade of a window beside which other views stay in sight. The tap that closes the window also clicks
// the button that the player sees there.
class TapThrough : public Engine::Behaviour, public Engine::IPointerDown, public Engine::IPointerClick {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnPointerDown(const Engine::Finger& finger) override;
    void OnPointerClick(const Engine::Finger& finger) override;

    Engine::Ref<Engine::Button> _behind; // where the finger has gone down
};

} // namespace Vantor
