#pragma once

#include "core/types/enums.h"

namespace Vantor {

// What it means to the rest of the game that a screen is open.
enum class ScreenStyle {
    None = 0,
    HandleAndroidBackButton = 1, // the back key, or Escape, closes it when it is on top
    PauseInput = 2,              // these two are notes that nothing reads
    PauseGame = 4,
    DisableWorldCamera = 8, // the island is not drawn behind it
    Default = 15,
    HideCountersOnTop = 16, // what the player owns is not shown over it
    HideCounters = 48,      // nor over the screens above it
};
template <> inline constexpr bool IsFlags<ScreenStyle> = true;

} // namespace Vantor
