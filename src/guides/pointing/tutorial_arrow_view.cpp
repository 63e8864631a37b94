/*
 * Takes a tip in the canvas's world, brings it into local space, and shows the one look that
 * belongs to the side, shrunk where the screen's edge is close.
 */
#include "guides/pointing/tutorial_arrow_view.h"

#include <algorithm>

namespace Client {

using namespace Engine;

// From there to the edge of the screen.
static float RoomBeside(Vec2 tip, const RectTransform& screen, TutorialArrowSide side) {
    const auto corners = screen.LocalCorners();
    const Vec2 low = tip - corners[0], high = corners[2] - tip;
    const float rooms[] = {low.x, high.y, high.x, low.y}; // in the order of the sides
    return rooms[static_cast<int>(side)];
}

void TutorialArrowView::Show(Vec2 tip, TutorialArrowSide side, TutorialArrowLayer layer) {
    Tm().SetAsLastSibling();
    _canvas->SetOrder(layer == TutorialArrowLayer::OverUI ? _fgSortingIndex : _bgSortingIndex);
    const Vec2 place(Tm().ToLocal({tip, 0}));
    // With a length of 200, room of 150 gives a scale of 0.75. Room of 60 would give 0.3 but is
    // held at 0.5, and room beyond the length never enlarges the look.
    const float scale = std::clamp(RoomBeside(place, RectTransform::Of(Object()), side) / _length, 0.5f, 1.f);
    for (int index = 0; const auto& look : _sideView) {
        look->SetActive(index++ == static_cast<int>(side));
        look->Tm().SetLocalScale(Vec3(scale));
    }
    _arrowRoot->SetLocalPosition({place, 0});
    _arrowRoot->Object().SetActive(true);
}

} // namespace Client
