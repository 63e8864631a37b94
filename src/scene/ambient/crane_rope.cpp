/*
 * Fits the rope between its two ends in LateUpdate, and skips frames in which its length stays the
 * same.
 */
#include "scene/ambient/crane_rope.h"

#include <cmath>

namespace Client {

void CraneRope::LateUpdate() {
    if (!_top || !_bottom) return;
    const float top = _top->LocalPosition().y, bottom = _bottom->LocalPosition().y, length = std::abs(top - bottom);
    if (std::abs(_currentHeight - length) < 0.001f) return;

    const Vec3 position = Tm().LocalPosition(), scale = Tm().LocalScale();
    // Ends at 10 and 4 give y 7 and a scale of 6.
    Tm().SetLocalPosition({position.x, (top + bottom) / 2, position.z});
    Tm().SetLocalScale({scale.x, length, scale.z});
    _currentHeight = length;
}

} // namespace Client
