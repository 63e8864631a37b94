/*
 * Saves the view of a single camera as a PNG and scales pictures by averaging. The two are
 * independent of each other. For the export all other cameras are left out of the shot, and the
 * camera is put back afterwards.
 */
#include "framework/dormant/texture_extensions.h"

#include "engine/drawing/drawing.h"
#include "engine/scene/scene_object.h"

#include <glm/common.hpp>

using namespace Engine;

namespace Vantor {

void ExportScreenToPNG(Camera& camera, const std::filesystem::path& file, std::optional<Vec3> from) {
    // Puts the camera back on leaving the function, even if taking or saving the picture throws.
    // Place has to stand before Home, which is read from it.
    struct WayBack {
        Transform& Place;
        Vec3 Home = Place.LocalPosition();
        ~WayBack() { Place.SetLocalPosition(Home); }
    } const wayBack{camera.Tm()};
    if (from) camera.Tm().SetPosition(*from);
    std::vector<Ref<Camera>> others = Camera::InDrawingOrder();
    // What stays in the list is what the shot leaves out, so the wanted camera has to go from it.
    std::erase(others, Ref(camera));
    Drawing::Take(others).SavePng(file);
}

// From `first` up to `end`.
static Picture::Pixel Mean(const Picture& picture, glm::ivec2 first, glm::ivec2 end) {
    glm::dvec4 sum;
    for (int y = first.y; y < end.y; ++y) {
        for (int x = first.x; x < end.x; ++x) {
            const auto [red, green, blue, alpha] = picture.At(x, y);
            sum += glm::dvec4(red, green, blue, alpha);
        }
    }
    // The factor 1.0 makes the count of pixels a double. Rounding comes before the conversion to
    // bytes, which would cut off: 10 and 13 give 12, not 11.
    const glm::vec<4, std::uint8_t> mean(glm::round(sum / (1.0 * (end.x - first.x) * (end.y - first.y))));
    return {mean.x, mean.y, mean.z, mean.w};
}

Picture GetScaled(const Picture& picture, glm::ivec2 size) {
    if (size.x < 0 || size.y < 0) throw ArgumentError("A picture cannot be smaller than nothing", "size");
    Picture scaled(size);
    // Without any source pixels there is nothing to average.
    if (picture.Pixels().empty()) return scaled;
    for (int y = 0; y < size.y; ++y) {
        for (int x = 0; x < size.x; ++x) {
            const glm::ivec2 pixel(x, y), first = pixel * picture.Size() / size;
            // From 5 columns to 2, the new ones cover 0 to 1 and 2 to 4. When enlarging, a range
            // can come out empty, so it is widened to at least one pixel.
            scaled.At(x, y) = Mean(picture, first, glm::max((pixel + 1) * picture.Size() / size, first + 1));
        }
    }
    return scaled;
}

} // namespace Vantor
