/*
 * Moves a bar to a clamped share, by width or by fill amount. Both ways first end the tween
 * already running on the target, then either jump or take one step at once and leave the rest to a
 * new tween.
 */
#include "ui/controls/fill_image_utility.h"

#include "base/time/clock.h"

#include <algorithm>
#include <cmath>

using namespace Engine;

namespace Vantor {

namespace FillImageUtility {

static float Share(float value) { return value > 0 ? std::min(value, 1.f) : 0; } // 0 of 0 is empty, too

static bool TakesTime(float from, float to, AnimDirection animDir, float duration) {
    // With the default, Forward, a bar going from 0.2 to 0.7 takes its time and one going back
    // jumps.
    return duration > 0 && Enums::Has(animDir, to > from ? AnimDirection::Forward : AnimDirection::Back);
}

// A tween stands still in its first frame, so a bar that gets a value in every frame would never move without this.
static float FirstStep(float from, float to, float duration, Ease ease) {
    // For a frame of 0.03 s, a duration of 0.3 s and linear ease, 0.2 to 0.7 starts at 0.25.
    return std::lerp(from, to, Eased(ease, std::min(Clock::Delta() / duration, 1.f)));
}

Tween FillProgress(float value, RectTransform& filled, const RectTransform& root, AnimDirection animDir, float duration,
    Ease ease, float minWidth) {
    Tweens::KillTarget(filled);
    const Vec2 size = filled.Size();
    // On a track 200 wide with minWidth 20, a value of 0.05 gives 20 instead of 10, while 0.001 or
    // less gives 0.
    const float width = Share(value) <= 0.001f ? 0 : std::max(minWidth, Share(value) * root.Size().x);
    if (std::abs(size.x - width) < 2 || !TakesTime(size.x, width, animDir, duration)) {
        filled.SetSize({width, size.y});
        return {};
    }
    // Growing from 0 to 100 with a first step of 10 and minWidth 20 starts at 20. When the target
    // is 0 the lower bound is 0 as well, so the bar can shrink away.
    filled.SetSize({std::max(FirstStep(size.x, width, duration, ease), std::min(minWidth, width)), size.y});
    return Tweens::Resize(filled, {width, size.y}, duration).Ease(ease);
}

Tween FillProgress(float value, Image& filled, AnimDirection animDir, float duration, Ease ease) {
    Tweens::KillTarget(filled);
    const float from = filled.FillAmount(), to = Share(value);
    if (std::abs(from - to) < 0.001f) return {};
    if (!TakesTime(from, to, animDir, duration)) {
        filled.SetFillAmount(to);
        return {};
    }
    filled.SetFillAmount(FirstStep(from, to, duration, ease));
    return Tweens::Fill(filled, to, duration).Ease(ease);
}

} // namespace FillImageUtility

} // namespace Vantor
