#pragma once

namespace Engine {

// How a movement spreads over its time. "In" begins slowly, "out" ends slowly.
enum class Ease {
    OutQuad, // what a tween has when nobody says otherwise
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InBack, // these leave the way: back by a tenth, elastic swinging about its end
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce, // like a ball that is dropped
    InOutBounce,
};

// The share of the way at a share of the time, both from 0 to 1.
float Eased(Ease ease, float time);

} // namespace Engine
