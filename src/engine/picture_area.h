#pragma once

#include "base/namespace.h"

#include <glm/vec2.hpp>

namespace Engine {

// Where the picture lies in the window, in pixels. It keeps a phone's shape, between 9:16 and 9:19.5, and stands in the
// middle; what is left of a wider or higher window are two bars.
struct PictureArea {
    static PictureArea In(glm::ivec2 window);
    static PictureArea Whole(glm::ivec2 window) { return {window, {0, 0}, window}; } // whatever its shape

    static constexpr double WidestShape = 9.0 / 16, NarrowestShape = 9 / 19.5; // width by height

    glm::ivec2 Window;
    glm::ivec2 Corner; // the lower left one, from that of the window
    glm::ivec2 Size;

    // From a place in the window, counted from its upper left corner, to a point of the picture.
    glm::vec2 ToPicture(glm::vec2 place) const;
    bool Contains(glm::vec2 point) const;
};

} // namespace Engine
