#pragma once

#include "core/types/enums.h"
#include "engine/canvas/graphics/image.h"
#include "engine/motion/tween.h"

namespace Vantor {

// Which changes of a bar take their time. The others are jumps.
enum class AnimDirection { None = 0, Forward = 1, Back = 2, Both = 3, Default = Forward };
template <> inline constexpr bool IsFlags<AnimDirection> = true;
template <> inline constexpr Enums::Member Enums::MoreMembers<AnimDirection>[] = {{"Default", AnimDirection::Default}};

// Brings a bar to a value from 0 to 1, in game time; where it was going before no longer counts. They answer with the
// tween, or with none after a jump.
namespace FillImageUtility {

inline constexpr float DefaultDuration = 0.3f;
inline constexpr Engine::Ease DefaultEase = Engine::Ease::Linear;

// By the width of a rectangle, as a share of its track's. Unless it is empty it has at least `minWidth`,
// while it grows, too: less would not suit the track's round end.
Engine::Tween FillProgress(float value, Engine::RectTransform& filled, const Engine::RectTransform& root,
    AnimDirection animDir = AnimDirection::Default, float duration = DefaultDuration, Engine::Ease ease = DefaultEase,
    float minWidth = 0);

// By the amount of a filled image.
Engine::Tween FillProgress(float value, Engine::Image& filled, AnimDirection animDir = AnimDirection::Default,
    float duration = DefaultDuration, Engine::Ease ease = DefaultEase);

} // namespace FillImageUtility

} // namespace Vantor
