/*
 * Answers questions about rectangles and cameras without keeping any state. Rectangles are handled
 * by two opposite corners, which are converted one at a time and put together again. Where a point
 * changes its space, it goes through a camera.
 */
#include "framework/dormant/more_ui_extensions.h"

#include <glm/common.hpp>

using namespace Engine;

namespace Vantor::UIExtensions {

bool Contains(const Rect& rect, const Rect& other) {
    const auto holds = [&](Vec2 point) {
        return rect.Min.x <= point.x && point.x < rect.Max.x && rect.Min.y <= point.y && point.y < rect.Max.y;
    };
    // Two opposite corners are enough, as the sides run along the axes: 0 to 10 holds 2 to 9, but
    // not 2 to 10.
    return holds(other.Min) && holds(other.Max);
}

Rect GetWorldRectXZ(const RectTransform& rect) {
    const std::array<Vec3, 4> corners = rect.WorldCorners();
    const Vec2 start(corners[0].x, corners[0].z);
    // The z of the world becomes the y of the result. The absolute value keeps Min from exceeding
    // Max.
    return {start, start + glm::abs(Vec2(corners[3].x, corners[1].z) - start)};
}

Rect GetLocalRect(const RectTransform& rect) {
    const std::array<Vec2, 4> corners = rect.LocalCorners();
    return {corners[0], corners[2]};
}

Vec2 GetLocalPoint(const RectTransform& rect, Vec2 worldPoint, const Camera& uiCamera) {
    // Goes by way of the screen, so the same camera has to serve both steps.
    return rect.ScreenToLocal(Vec2(uiCamera.WorldToScreen({worldPoint, 0})), uiCamera);
}

Rect ToLocalSpace(const RectTransform& rect, const Rect& worldRect, const Camera& uiCamera) {
    return {GetLocalPoint(rect, worldRect.Min, uiCamera), GetLocalPoint(rect, worldRect.Max, uiCamera)};
}

bool PointInFrustum(const Camera& camera, Vec3 position) {
    const Vec3 seen = camera.WorldToViewport(position);
    // The viewport runs from 0 to 1 with its edges included. The test of z is needed because a
    // point behind the camera can also be projected into that range.
    return seen.x >= 0 && seen.x <= 1 && seen.y >= 0 && seen.y <= 1 && seen.z > 0;
}

Rect ConvertWorldRect(const Rect& rect, const Camera& source, const Camera& target) {
    const auto convert = [&](Vec2 point) { return Vec2(ConvertWorldPosition({point, 0}, source, target)); };
    return {convert(rect.Min), convert(rect.Max)};
}

static Vec2 Hidden(const ScrollView& view) {
    // What does not fit, for each axis: content 900 high in a viewport of 600 leaves 300. An equal
    // size gives 0, which needs no scrolling.
    return GetWorldRect(view.Content()).Size() - GetWorldRect(view.Viewport()).Size();
}
bool NeedVerticalScroll(const ScrollView& view) { return Hidden(view).y > 0; }
bool NeedHorizontalScroll(const ScrollView& view) { return Hidden(view).x > 0; }

} // namespace Vantor::UIExtensions
