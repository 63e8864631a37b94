#pragma once

#include "engine/scene/scene_object.h"

namespace Vantor {

// The bubble of a tooltip. It stands over the middle of its parent, which points at what was tapped, but gives way to
// the side where it would leave the screen.
class TooltipBubble : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void LateUpdate() override;
};

} // namespace Vantor
