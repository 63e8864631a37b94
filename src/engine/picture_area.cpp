/*
 * Fits the picture into a window: limits its shape, centres it, and converts window places to
 * picture coordinates with y flipped.
 */
#include "engine/picture_area.h"

#include <glm/common.hpp>

#include <cmath>

namespace Engine {

PictureArea PictureArea::In(glm::ivec2 window) {
    const glm::ivec2 most(std::ceil(window.y * WidestShape), std::ceil(window.x / NarrowestShape));
    // At least one pixel each way, even for a window of size zero.
    const glm::ivec2 size = glm::max(glm::min(window, most), 1);
    return {window, (window - size) / 2, size};
}

glm::vec2 PictureArea::ToPicture(glm::vec2 place) const {
    return glm::vec2(place.x, static_cast<float>(Window.y) - place.y) - glm::vec2(Corner);
}

// Points on the edges count as inside.
bool PictureArea::Contains(glm::vec2 point) const { return glm::clamp(point, glm::vec2(0), glm::vec2(Size)) == point; }

} // namespace Engine
