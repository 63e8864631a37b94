/*
 * Works out which pixels of the kept picture are stale. Plan lets Follow compare the views and lay
 * down the strips that came into view, then drops things that no longer rest and takes in new
 * ones, adding their places to the same list of parts. Last it weighs copying against drawing
 * everything. The view and the held things carry over between calls, so Plan comes before Parts,
 * Holds and Way are read.
 */
#include "engine/drawing/backdrop.h"

#include "base/math/vector.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/vector_relational.hpp>

#include <algorithm>
#include <utility>

namespace Engine {

Backdrop::Use Backdrop::Plan(const View& view, const Sight& sight, std::span<const Sight::Group> solids) {
    constexpr int framesBetweenAdditions = 60;
    const auto contains = [](const Versions& all, std::uint64_t one) { return std::ranges::binary_search(all, one); };

    Versions resting, beside = sight.RestingBeside();
    for (const Sight::Group& group : solids)
        if (group.Rests) resting.push_back(group.Version);
    std::ranges::sort(resting);
    std::ranges::sort(beside);
    std::swap(_beside, beside); // now those of the last frame

    // Follow must run even when nothing rests, as it also stores the view for the next comparison.
    if (!Follow(view) || resting.empty()) {
        Forget();
        _parts.clear();
        return Use::None;
    }
    // New things wait up to 60 frames and are then taken in together; until then Holds is false
    // for them and they are drawn the usual way.
    const bool isNew = _held.empty(), canGrow = isNew || ++_age >= framesBetweenAdditions;
    if (canGrow) _age = 0;
    std::erase_if(_held, [&](const auto& thing) {
        const auto& [version, boxes] = thing;
        if (contains(resting, version)) return false;
        // What is now wholly out of view leaves no pixels to mend.
        if (!contains(_beside, version)) AddPlaces(boxes);
        return true;
    });
    for (const Sight::Group& group : solids) {
        const bool isFound = contains(beside, group.Version);
        if (!group.Rests || _held.contains(group.Version) || !(isFound || canGrow)) continue;
        _held.emplace(group.Version, *group.Boxes);
        // A thing that was beside the view in the last frame can only show in the new strips,
        // which are drawn anyway.
        if (!isFound) AddPlaces(*group.Boxes);
    }
    if (!isNew && !IsMostlyNew()) return Use::Copy;
    _parts = {{{0, 0}, view.Size}};
    return Use::Renew;
}

// What stands close together is drawn in one go.
void Backdrop::AddPlaces(const std::vector<Box>& boxes) {
    constexpr int edge = 2, worthAPart = 10'000; // pixels
    const auto pixels = [](glm::ivec2 size) { return size.x * size.y; };
    const Vec2 half = Vec2(_view.Size) / 2.f;
    for (const Box& box : boxes) {
        const Box seen = box.In(_view.ToClipSpace);
        // From clip space to pixels: at a width of 800, a left edge of -0.5 gives 0.5 * 400 = 200,
        // less the margin 198.
        glm::ivec2 low = glm::max(glm::ivec2(glm::floor((Vec2(seen.Min) + 1.f) * half)) - edge, 0);
        glm::ivec2 high = glm::min(glm::ivec2(glm::ceil((Vec2(seen.Max) + 1.f) * half)) + edge, _view.Size);
        if (glm::any(glm::greaterThanEqual(low, high))) continue;
        std::erase_if(_parts, [&](const PixelArea& part) {
            const glm::ivec2 corner = glm::min(low, part.Corner), end = glm::max(high, part.Corner + part.Size);
            // Two areas of 100 by 100 with a gap of 100 between them join, as 300 * 100 is not
            // more than 10,000 + 10,000 + 10,000.
            if (pixels(end - corner) > pixels(high - low) + pixels(part.Size) + worthAPart) return false;
            low = corner;
            high = end;
            return true;
        });
        _parts.push_back({low, high - low});
    }
}

// Then it is cheaper to draw all of it at once.
bool Backdrop::IsMostlyNew() const {
    constexpr std::size_t most = 8;
    int pixels = 0;
    for (const PixelArea& part : _parts) pixels += part.Size.x * part.Size.y;
    return _parts.size() > most || pixels > _view.Size.x * _view.Size.y / 2;
}

// Finds the camera's way. False when it has done more than move.
bool Backdrop::Follow(const View& view) {
    constexpr float rounding = 0.01f; // pixels
    // A shift of -0.02 in clip space on 1000 pixels is a way of 10 to the right.
    const Vec2 place(view.ToClipSpace[3]), way = (place - Vec2(_view.ToClipSpace[3])) * -0.5f * Vec2(view.Size);
    _way = glm::round(way);
    const glm::ivec2 size = view.Size, width = glm::abs(_way);
    _parts.clear();
    if (_way.x) _parts.push_back({{_way.x > 0 ? size.x - width.x : 0, 0}, {width.x, size.y}});
    if (_way.y) _parts.push_back({{0, _way.y > 0 ? size.y - width.y : 0}, {size.x, width.y}});

    // With the place made equal, the comparison below finds any other change. A way that is not
    // whole pixels fails too, since the kept picture is shifted by whole ones.
    _view.ToClipSpace[3].x = place.x;
    _view.ToClipSpace[3].y = place.y;
    return std::exchange(_view, view) == view && glm::distance(way, Vec2(_way)) < rounding &&
           glm::all(glm::lessThan(width, size));
}

bool Backdrop::Holds(const Sight::Group& group) const { return _held.contains(group.Version); }

} // namespace Engine
