/*
 * Pushes the panel towards the middle of its parent when the arrow's tip comes too near in height.
 * Each placing starts again from the place remembered in Construct, so shifts don't add up, and a
 * hidden arrow leaves the panel there.
 */
#include "guides/tooltips/keep_clear_of_arrow.h"

#include <cmath>

namespace Client {

void KeepClearOfArrow::Construct(TutorialArrow& arrow) {
    _arrow = &arrow;
    _usualPlace = Engine::RectTransform::Of(Object()).AnchoredPosition();
    _arrowPlaced = arrow.Placed.Subscribe([this] {
        if (IsActive()) Place();
    });
}

void KeepClearOfArrow::Place() {
    if (!_arrow) return;
    Engine::RectTransform& panel = Engine::RectTransform::Of(Object());
    panel.SetAnchoredPosition(_usualPlace);
    if (!_arrow->Tip()) return;

    UIExtensions::RecursiveUpdateLayout(panel);
    const float own = panel.LocalPosition().y, tip = panel.Parent()->ToLocal({*_arrow->Tip(), 0}).y;
    const bool isBesideTarget =
        _arrow->Side() == TutorialArrowSide::Left || _arrow->Side() == TutorialArrowSide::Right;
    const float roomForArrow = isBesideTarget ? 140 : 260;
    const float distance = panel.Size().y / 2 + roomForArrow;
    // The sign of the panel's own height decides the direction. A panel 200 high at 300, with a
    // tip at 250 beside its target, needs a distance of 240 and goes to 10; mirrored at -300 and
    // -250 it goes to -10.
    if (std::abs(tip - own) < distance)
        panel.SetAnchoredPosition(_usualPlace + Vec2(0, tip - std::copysign(distance, own) - own));
}

} // namespace Client
