/*
 * Finds a height for the panel at which it overlaps neither the arrows nor the window on top. Both
 * arrows raise Placed, which leads to Place, as does enabling the panel. Place puts the panel back
 * at its usual spot, turns everything that must be seen into vertical stretches in the parent's
 * space, and asks NearestRoom for the closest free height. Only heights are compared, so something
 * far to the side counts as if it were above or below.
 */
#include "guides/tooltips/keep_clear.h"

#include "engine/canvas/graphics/label.h"
#include "engine/canvas/input/button.h"
#include "ui/views/ui_popup_view.h"

#include <algorithm>
#include <cmath>

namespace Client {

using namespace Engine;

namespace {

// Heights between which something stands that must be seen.
struct Stretch {
    float Low, High;
    // Both bounds are strict, so a panel that merely touches a stretch doesn't meet it.
    bool Meets(float low, float high) const { return low < High && Low < high; }
};

Stretch StretchOf(const RectTransform& part, const Transform& space) {
    const UIExtensions::Rect area = UIExtensions::GetWorldRect(part);
    return {space.ToLocal({area.Min, 0}).y, space.ToLocal({area.Max, 0}).y};
}

// Hidden parts are skipped, so a label or button that isn't shown takes no room.
template <class Part> void AddEach(std::vector<Stretch>& taken, const SceneObject& view, const Transform& space) {
    for (const Ref<Part>& part : view.FindBelow<Part>(Hidden::Skip))
        taken.push_back(StretchOf(RectTransform::Of(part->Object()), space));
}

// By the window on top, or by all that can be read or pressed on a page that fills the screen, and by what lies over
// them. Nothing while the island is to be seen.
std::vector<Stretch> TakenByWindow(const UIRootView& root, const Transform& space) {
    std::vector<Stretch> taken;
    const Transform& views = root.MainLayer();
    // Goes from the last child to the first, since later siblings are drawn over earlier ones.
    // What was gathered from the views above is kept when a window or a closeable page ends the
    // search.
    for (int i = views.ChildCount() - 1; i >= 0; --i) {
        const SceneObject& view = views.Child(i).Object();
        if (!view.IsActive()) continue;
        if (const Ref<UIPopupView> popup = view.Find<UIPopupView>(); popup && popup->Window()) {
            taken.push_back(StretchOf(*popup->Window(), space));
            return taken;
        }
        AddEach<Label>(taken, view, space);
        AddEach<Button>(taken, view, space);
        if (view.Find<CloseableWidget>()) return taken;
    }
    // Neither a popup with a window nor a closeable page was met, so the labels and buttons
    // gathered on the way are dropped.
    return {};
}

// For the middle of something that high, as near to its usual place as can be.
std::optional<float> NearestRoom(float usual, float height, float screen, const std::vector<Stretch>& taken) {
    constexpr float gap = 32;
    const float half = height / 2 + gap;
    std::vector<float> places{usual};
    for (const Stretch& stretch : taken) places.insert(places.end(), {stretch.Low - half, stretch.High + half});
    std::erase_if(places, [&](float place) {
        // A place right beside a stretch ends exactly at its edge, where a rounding error could
        // make it seem to overlap. Half a unit off each end prevents that.
        constexpr float rounding = 0.5f;
        const float low = place - half + rounding, high = place + half - rounding;
        return std::max(-low, high) > screen / 2 ||
               std::ranges::any_of(taken, [&](const Stretch& stretch) { return stretch.Meets(low, high); });
    });
    const auto nearest = std::ranges::min_element(places, {}, [&](float place) { return std::abs(place - usual); });
    return nearest == places.end() ? std::nullopt : std::optional(*nearest);
}

} // namespace

void KeepClear::Construct(
    TutorialArrow& arrow, TutorialArrow3D& islandArrow, const UIRootView& root, const WorldCamera& world) {
    _arrow = &arrow;
    _islandArrow = &islandArrow;
    _root = &root;
    _world = &world;
    _usualPlace = RectTransform::Of(Object()).AnchoredPosition();
    // A panel that isn't active is left alone here, because OnEnable places it when it comes back.
    const auto placeAnew = [this] {
        if (IsActive()) Place();
    };
    _arrowPlaced = arrow.Placed.Subscribe(placeAnew);
    _islandArrowPlaced = islandArrow.Placed.Subscribe(placeAnew);
}

void KeepClear::Place() {
    // OnEnable can run before Construct, and then there is no arrow to ask.
    if (!_arrow) return;
    RectTransform& panel = RectTransform::Of(Object());
    // The usual place has to come back before anything is measured, or the last shift would be
    // added to the next one. The layout follows because the height is read from it.
    panel.SetAnchoredPosition(_usualPlace);
    UIExtensions::RecursiveUpdateLayout(panel);

    const RectTransform& space = RectTransform::Of(panel.Parent()->Object()); // its middle is the screen's
    const float usual = panel.LocalPosition().y, height = panel.Size().y, screen = space.Size().y;
    constexpr float beside = 110, over = 230; // room for an arrow, or for what it points at
    std::vector<Stretch> arrow;
    if (_arrow->Tip()) {
        // At the left or right of its target the arrow lies level with it, so less height is
        // needed. Above or below, the target itself reaches further from the tip.
        const bool isBesideTarget =
            _arrow->Side() == TutorialArrowSide::Left || _arrow->Side() == TutorialArrowSide::Right;
        const float tip = space.ToLocal({*_arrow->Tip(), 0}).y, room = isBesideTarget ? beside : over;
        arrow.push_back({tip - room, tip + room});
    }
    if (const std::optional<Vec3> tip = _islandArrow->Tip()) {
        const auto seenAt = [&](Vec3 point) {
            return space.ToLocal(UIExtensions::ConvertWorldPosition(point, *_world, UIExtensions::CameraOf(Object())))
                .y;
        };
        // Downwards it leaves room for the thing pointed at, upwards for the arrow itself, whose
        // top is projected through the world camera just as the tip is.
        arrow.push_back({seenAt(*tip) - over, seenAt(*tip + Vec3(0, TutorialArrow3D::Height, 0))});
    }
    std::vector<Stretch> taken = TakenByWindow(*_root, space);
    taken.insert(taken.end(), arrow.begin(), arrow.end());

    // If arrows and window together leave no room, the window is given up and only the arrows are
    // avoided. If that fails too, the panel stays at its usual height.
    std::optional<float> place = NearestRoom(usual, height, screen, taken);
    if (!place) place = NearestRoom(usual, height, screen, arrow);
    panel.SetAnchoredPosition(_usualPlace + Vec2(0, place.value_or(usual) - usual));
}

} // namespace Client
