#pragma once

#include "core/types/enums.h"

namespace Vantor {

enum class UIShowFlags {
    None = 0,
    BringToFront = 1, // over the other views of its layer
    Instant = 2,      // the animation plays, but nobody waits for it
    StayOnTop = 4,    // also over those that are shown later
    SkipWindowAnim = 8,
    SkipFadeAnim = 16,
    Default = BringToFront,
};
template <> inline constexpr bool IsFlags<UIShowFlags> = true;
template <> inline constexpr Enums::Member Enums::MoreMembers<UIShowFlags>[] = {{"Default", UIShowFlags::Default}};

enum class UIHideFlags {
    None = 0,
    Instant = 2,
    SkipWindowAnim = 4,
    SkipFadeAnim = 8,
    Default = None,
};
template <> inline constexpr bool IsFlags<UIHideFlags> = true;
template <> inline constexpr Enums::Member Enums::MoreMembers<UIHideFlags>[] = {{"Default", UIHideFlags::Default}};

} // namespace Vantor
