/*
 * Turns the covered borders of the screen into anchors: 100 of 2000 covered below puts the lower
 * one at 0.05.
 */
#include "engine/canvas/layout/safe_area.h"

#include "engine/app.h"
#include "engine/canvas/layout/rect_transform.h"
#include "engine/scene/behaviour_type.h"

namespace Engine {

void SafeArea::Describe(TypeRegistry& types) { BehaviourType<SafeArea>(types, "Engine.SafeArea"); }

void SafeArea::Fit() {
    const Vec2 screen(App::ScreenSize);
    const Vec2 min = Vec2(App::CoveredLowerLeft) / screen, max = 1.f - Vec2(App::CoveredUpperRight) / screen;
    RectTransform& rect = RectTransform::Of(Object());
    // Compared first, as this runs every frame and SetAnchors always arranges all below.
    if (min != rect.AnchorMin() || max != rect.AnchorMax()) rect.SetAnchors(min, max);
}

} // namespace Engine
