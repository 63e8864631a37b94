#include "ui/tooltips/tooltip_bubble.h"

#include "engine/canvas/canvas.h"
#include "ui/layout/ui_root_view.h"

#include <algorithm>
#include <cmath>

using namespace Engine;

namespace Vantor {

void TooltipBubble::LateUpdate() {
    constexpr Vec2 margin(72, 24); // beside it windows end, too
    constexpr float corner = 36;
    Canvas::UpdateAll(); // a text that is new in this frame has not given the bubble its height yet

    const UIExtensions::Rect safe = Object().FindAbove<UIRootView>()->SafeAreaRect();
    const Vec2 min = Vec2(Tm().ToLocal(Vec3(safe.Min, 0))) + margin;
    const Vec2 max = Vec2(Tm().ToLocal(Vec3(safe.Max, 0))) - margin;

    const float half = _bubble->Size().x / 2, distance = std::abs(_bubble->AnchoredPosition().y);
    const float x = std::max(min.x + half, std::min(0.f, max.x - half));
    const bool hangs = distance + _bubble->Size().y > max.y;
    const float up = hangs ? -1 : 1;
    _bubble->SetPivot({0.5f, hangs ? 1 : 0});
    _bubble->SetAnchoredPosition({x, up * distance});

    const float reach = std::max(half - corner - _tail->Size().x / 2, 0.f);
    _tail->SetAnchoredPosition({std::clamp(0.f, x - reach, x + reach), up * std::abs(_tail->AnchoredPosition().y)});
    _tail->SetLocalScale({1, up, 1});
}

} // namespace Vantor
