#include "framework/helpers/ui_extensions.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/layout/layout.h"
#include "engine/motion/tween.h"

#include <glm/common.hpp>

using namespace Engine;

namespace Vantor::UIExtensions {

// Rectangles

static Rect Between(const std::array<Vec3, 4>& corners) {
    const Vec2 start(corners[0]);
    return {start, start + glm::abs(Vec2(corners[3].x, corners[1].y) - start)};
}

Rect GetWorldRect(const RectTransform& rect) { return Between(rect.WorldCorners()); }

Rect GetOverlayRectByWorld(const RectTransform& rect, const Camera& camera) {
    std::array<Vec3, 4> corners = rect.WorldCorners();
    for (Vec3& corner : corners) corner = camera.WorldToScreen(corner);
    return Between(corners);
}

// Between spaces

const Camera& CameraOf(const SceneObject& object) {
    const Ref<Canvas> canvas = TopmostCanvas(object);
    return *(canvas ? canvas->Camera() : Camera::Main());
}

Vec3 ConvertWorldPosition(Vec3 position, const Camera& source, const Camera& target) {
    return target.ScreenToWorld(source.WorldToScreen(position));
}

// Layout and scrolling

void RecursiveUpdateLayout(Transform& place) {
    for (int i = 0; i < place.ChildCount(); ++i) RecursiveUpdateLayout(place.Child(i));
    if (auto* rect = dynamic_cast<RectTransform*>(&place)) RebuildLayout(*rect);
}

// How much of the content there is no room for.
static Vec2 Hidden(const ScrollView& view) {
    return GetWorldRect(view.Content()).Size() - GetWorldRect(view.Viewport()).Size();
}

// Has the view begin, at its lower or left edge, with what lies at that place in the world.
static void ScrollTo(ScrollView& view, float start, float duration = 0) {
    if (view.Horizontal && view.Vertical) throw NotSupportedError("Implement when elements of this type will appear");
    const int axis = view.Vertical;
    const float hidden = Hidden(view)[axis];
    Vec2 position = view.NormalizedPosition();
    position[axis] = hidden > 0 ? (start - GetWorldRect(view.Content()).Min[axis]) / hidden : 0;

    Tweens::KillTarget(view);
    if (duration == 0 || view.Horizontal) return view.SetNormalizedPosition(position);
    const auto get = [&view] { return Vec4(view.NormalizedPosition(), 0, 0); };
    const auto set = [&view](Vec4 value) { view.SetNormalizedPosition(Vec2(value)); };
    Tweens::Value(view, get, set, Vec4(glm::clamp(position, 0.f, 1.f), 0, 0), duration).Ease(Ease::Linear).RealTime();
}

void ScrollToView(const Ref<ScrollView>& view, const Ref<RectTransform>& child, bool alwaysToTop, float duration) {
    if (!view || !child) return;
    RecursiveUpdateLayout(view->Tm());
    const int axis = view->Vertical;
    const Rect seen = GetWorldRect(view->Viewport()), wanted = GetWorldRect(*child);
    const float atStart = wanted.Min[axis], atEnd = wanted.Max[axis] - seen.Size()[axis];
    if (!view->Vertical && seen.Min.x < wanted.Min.x && wanted.Max.x < seen.Max.x) return;
    if (alwaysToTop) return ScrollTo(*view, atEnd, duration);

    // What lies beyond one end of a list comes in at its other end, so that its neighbours are seen too. What is larger
    // than its view rests in a list, and shows where it begins in a row.
    const bool isBefore = wanted.Min[axis] < seen.Min[axis];
    const bool isBehind = wanted.Max[axis] > seen.Max[axis];
    const bool isLarger = atEnd > atStart;
    if (view->Vertical ? isBefore == isBehind : !isBefore && !isBehind) return;
    ScrollTo(*view, (view->Vertical ? isBehind : isBefore || isLarger) ? atStart : atEnd, duration);
}

void ScrollToCenter(const Ref<ScrollView>& view, const Ref<RectTransform>& child) {
    if (!view || !child) return;
    RecursiveUpdateLayout(view->Tm());
    const int axis = view->Vertical;
    const Rect seen = GetWorldRect(view->Viewport());
    ScrollTo(*view, (GetWorldRect(*child).Center() - seen.Size() / 2.f)[axis]);
}

// Images

void SetSprite(Image& image, Asset<Sprite> sprite) {
    image.Object().SetActive(static_cast<bool>(sprite));
    image.SetSprite(std::move(sprite));
}

void SetText(Label& label, std::string_view text) {
    label.Object().SetActive(!text.empty());
    label.SetText(text);
}

} // namespace Vantor::UIExtensions
