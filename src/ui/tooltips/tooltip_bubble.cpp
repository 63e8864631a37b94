#include "ui/tooltips/tooltip_bubble.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/rect_transform.h"

#include <algorithm>

using namespace Engine;

namespace Vantor {

void TooltipBubble::LateUpdate() {
    constexpr float margin = 24;
    RectTransform& bubble = RectTransform::Of(Object());
    const RectTransform& screen = RectTransform::Of(Object().FindAbove<Canvas>()->Object());
    const float tip = screen.ToLocal(bubble.Parent()->Position()).x;
    const float room = std::max((screen.Size().x - bubble.Size().x) / 2 - margin, 0.f);
    bubble.SetAnchoredPosition({std::clamp(tip, -room, room) - tip, bubble.AnchoredPosition().y});
}

} // namespace Vantor
