#pragma once

#include "base/event.h"
#include "base/namespace.h"

#include <glm/vec2.hpp>

namespace Engine {

// The program as the system sees it. The window keeps it up to date; a run without one sets it by hand.
struct App {
    // Goes to the background (true) or comes back. The system may repeat itself, or begin with "false".
    static inline Event<bool> Paused;
    static inline Event<> Quitting; // before anything is taken down

    static inline glm::ivec2 ScreenSize = {540, 1170}; // pixels; stays the same for a whole frame
    static inline float PixelDensity = 1;              // pixels for one point of the system's own measure

    // May change at any time.
    static inline int FrameRate = 60;
    static inline bool VerticalSync = true;
};

} // namespace Engine
