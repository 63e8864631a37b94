/*
 * Keeps a position inside a rectangle that may be turned, by clamping in the rectangle's own
 * space, and chooses which of the rectangles below an object applies.
 */
#include "scene/camera/camera_bounds.h"

#include "base/log.h"

#include <glm/common.hpp>

#include <algorithm>

namespace Client {

Vec3 CameraBoundsVariant::Clamp(Vec3 position, float slack) const {
    const Vec3 own = Tm().ToLocal(position);
    // A width of 10 with a slack of 2 allows 7 to either side of the centre.
    const Vec3 half(_size.x / 2 + slack, 0, _size.y / 2 + slack);
    const Vec3 inside(glm::clamp(own, -half, half));
    // A position already inside comes back untouched, so converting there and back adds no
    // rounding errors frame after frame.
    return inside.x == own.x && inside.z == own.z ? position : Tm().ToWorld({inside.x, own.y, inside.z});
}

void CameraBounds::SetVariant(int index) {
    const auto variants = Object().FindBelow<CameraBoundsVariant>();
    if (variants.empty())
        return Log::Error("{0} has no CameraBoundsVariant: the camera may go anywhere", Object().FullPath());
    _currentVariant = variants[std::clamp(index, 0, static_cast<int>(variants.size()) - 1)];
}

} // namespace Client
