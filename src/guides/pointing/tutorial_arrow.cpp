/*
 * Points one arrow at a target and holds the island sign above it, if there is one, until the
 * arrow moves on or hides. Show makes the view on first use and keeps it, and raises Placed last,
 * when tip, side and view are set.
 */
#include "guides/pointing/tutorial_arrow.h"

#include "engine/scene/template.h"
#include "game/missions/tutorial_object_ref.h"

namespace Client {

using namespace Engine;

// For a rectangle from (10, 20) to (50, 40), Left gives (10, 30) and Top gives (30, 40).
static Vec2 MiddleOfEdge(const UIExtensions::Rect& rect, TutorialArrowSide side) {
    switch (side) {
    case TutorialArrowSide::Left: return {rect.Min.x, rect.Center().y};
    case TutorialArrowSide::Top: return {rect.Center().x, rect.Max.y};
    case TutorialArrowSide::Right: return {rect.Max.x, rect.Center().y};
    case TutorialArrowSide::Bottom: return {rect.Center().x, rect.Min.y};
    }
    throw OutOfRangeError("side");
}

void TutorialArrow::Show(const Transform& target, TutorialArrowSide side, TutorialArrowLayer layer) {
    if (!_view) _view = Copy(Assets::Get<Template>("TutorialArrowView"), &_root->Tm())->Find<TutorialArrowView>();
    Hold(target.Object().FindAbove<IslandSign>());
    _tip = TipAt(target, side);
    _side = side;
    _view->Show(*_tip, side, layer);
    Placed.Raise();
}

void TutorialArrow::Hide() {
    Hold({});
    _tip.reset();
    if (_view) _view->Hide();
}

void TutorialArrow::Hold(Ref<IslandSign> sign) {
    // Letting go comes first: when the same sign is held again, the other order would leave it
    // released.
    if (_sign) _sign->SetHeld(false);
    _sign = sign;
    if (_sign) _sign->SetHeld(true);
}

Vec2 TutorialArrow::TipAt(const Transform& target, TutorialArrowSide side) const {
    // A visible marker below the target takes precedence over the target's own place.
    const auto markers = target.Object().FindBelow<TutorialArrowRef>(Hidden::Skip);
    const Vec3 point = markers.empty() ? target.Position() : markers.front()->Position();

    const Ref<Canvas> canvas = TopmostCanvas(target.Object());
    // Without a canvas of the UI camera, the point is converted from the world camera's view, and
    // the side does not move the tip.
    if (!canvas || canvas->Camera().Get() != _uiCamera.Get())
        return Vec2(UIExtensions::ConvertWorldPosition(point, *_worldCamera, *_uiCamera));
    if (!markers.empty()) return Vec2(point);
    return MiddleOfEdge(UIExtensions::GetWorldRect(RectTransform::Of(target.Object())), side);
}

} // namespace Client
