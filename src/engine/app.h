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

    static inline glm::ivec2 ScreenSize = {540, 1170}; // pixels of the picture; the same for a whole frame
    static inline float PixelDensity = 1;              // pixels for one point of the system's own measure

    // Pixels along the screen's edges that a notch, round corners or the system's bars take away.
    static inline glm::ivec2 CoveredLowerLeft = {0, 0}, CoveredUpperRight = {0, 0};

    static inline bool IsOnline = false; // whether the internet can be reached; only a phone tells

    // While the loading screen stands, frames follow each other at once, and only a few of them are drawn and seen.
    static inline bool IsLoading = false;
    static inline bool IsFrameSeen = true;

    // May change at any time.
    static inline int FrameRate = 60;
    static inline bool VerticalSync = true;
    static inline bool SmoothEdges = true; // several samples for each pixel: the dearest part of a frame
};

} // namespace Engine
