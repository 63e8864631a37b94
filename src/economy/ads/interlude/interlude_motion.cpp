/*
 * Computes where the interlude's pieces are at a given second, always starting from the home
 * position that OnCreate reads, so no error adds up from frame to frame.
 */
#include "economy/ads/interlude/interlude_motion.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Client {

using Engine::RectTransform;

void InterludeSway::OnCreate() { _home = RectTransform::Of(Object()).AnchoredPosition(); }

void InterludeSway::ShowMoment(float seconds) {
    const float angle = 2 * std::numbers::pi_v<float> * (seconds / _period + _phase);
    RectTransform& rect = RectTransform::Of(Object());
    rect.SetAnchoredPosition(_home + _drift * seconds + _swing * Vec2(std::cos(angle), std::sin(angle)));
    rect.SetLocalAngles({0, 0, _spin * seconds + _tilt * std::cos(angle)});
}

void InterludeLeap::OnCreate() { _home = _piece->AnchoredPosition(); }

void InterludeLeap::ShowMoment(float seconds) {
    const float share = std::clamp((seconds - _start) / _duration, 0.f, 1.f);
    RectTransform& rect = *_piece;
    // Back home first, so that LocalPosition below is the start of the leap and not where the last
    // call left the piece.
    rect.SetAnchoredPosition(_home);
    const Vec2 way(rect.Parent()->ToLocal(_to->Position()) - rect.LocalPosition());
    // The arc peaks halfway: at share 0.5 and height 300 it adds 4 * 300 * 0.5 * 0.5 = 300, and at
    // 0 and 1 nothing.
    rect.SetAnchoredPosition(_home + way * share + Vec2(0, 4 * _height * share * (1 - share)));
    rect.SetLocalAngles({0, 0, std::lerp(_fromAngle, _toAngle, share)});
}

} // namespace Client
