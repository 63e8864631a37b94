#pragma once

#include "engine/canvas/layout/rect_transform.h"
#include "engine/scene/scene_object.h"

namespace Vantor {

// The bubble of a tooltip. It stands over this object, which lies on what was tapped, but keeps within the safe area:
// it gives way to the side, and hangs below where there is no room above.
class TooltipBubble : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void LateUpdate() override;

    Engine::Ref<Engine::RectTransform> _bubble, _tail; // the tail is drawn pointing down
};

} // namespace Vantor
