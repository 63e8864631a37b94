/*
 * Turns a share of the time into a share of the way. Only the curves that begin slowly are written
 * out; Out and InOut make the other forms by mirroring them, which needs each curve to give 1 at
 * 1. Time is not clamped here, and InCirc has no real root beyond 1.
 */
#include "engine/motion/ease.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Engine {

namespace {

using Curve = float (*)(float time);

float InSine(float t) { return 1 - std::cos(t * std::numbers::pi_v<float> / 2); }
float InQuad(float t) { return t * t; }
float InCubic(float t) { return t * t * t; }
// The power alone would give about 0.001 at 0, a small jump at the start.
float InExpo(float t) { return t <= 0 ? 0 : std::exp2(10 * (t - 1)); }
float InCirc(float t) { return 1 - std::sqrt(1 - t * t); }
// Below 0 until t is about 0.63, and lowest near 0.42 with -0.1.
float InBack(float t) { return t * t * (t + 1.7f * (t - 1)); }
float InElastic(float t) { return InExpo(t) * std::cos((1 - t) * 2 * std::numbers::pi_v<float> / 0.3f); }

// Half a hop of full height, and before it three whole ones, each half as long as the next.
float InBounce(float t) {
    // The hops' tops lie at 1, 5/11, 2/11 and 1/22, with heights of 1, 1/4, 1/16 and 1/64. The
    // bound on `half` ends the search at the fourth.
    float top = 1, half = 4.f / 11;
    while (t < top - half && half > 0.05f) {
        top -= half * 1.5f;
        half /= 2;
    }
    return std::max(0.f, (half * half - (t - top) * (t - top)) * (11.f / 4) * (11.f / 4));
}

// The other two forms of a curve that begins slowly.
float Out(Curve in, float t) { return 1 - in(1 - t); }
// InQuad at 0.75 gives 1 - 0.25 / 2 = 0.875; both halves meet at 0.5.
float InOut(Curve in, float t) { return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2; }

} // namespace

float Eased(Ease ease, float t) {
    switch (ease) {
    case Ease::Linear: return t;
    case Ease::InSine: return InSine(t);
    case Ease::OutSine: return Out(InSine, t);
    case Ease::InOutSine: return InOut(InSine, t);
    case Ease::InQuad: return InQuad(t);
    case Ease::OutQuad: return Out(InQuad, t);
    case Ease::InOutQuad: return InOut(InQuad, t);
    case Ease::InCubic: return InCubic(t);
    case Ease::OutCubic: return Out(InCubic, t);
    case Ease::InOutCubic: return InOut(InCubic, t);
    case Ease::InExpo: return InExpo(t);
    case Ease::OutExpo: return Out(InExpo, t);
    case Ease::InOutExpo: return InOut(InExpo, t);
    case Ease::InCirc: return InCirc(t);
    case Ease::OutCirc: return Out(InCirc, t);
    case Ease::InOutCirc: return InOut(InCirc, t);
    case Ease::InBack: return InBack(t);
    case Ease::OutBack: return Out(InBack, t);
    case Ease::InOutBack: return InOut(InBack, t);
    case Ease::InElastic: return InElastic(t);
    case Ease::OutElastic: return Out(InElastic, t);
    case Ease::InOutElastic: return InOut(InElastic, t);
    case Ease::InBounce: return InBounce(t);
    case Ease::OutBounce: return Out(InBounce, t);
    case Ease::InOutBounce: return InOut(InBounce, t);
    }
    return t;
}

} // namespace Engine
