#include "engine/drawing/backdrop.h"

#include "base/math/vector.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/vector_relational.hpp>

#include <algorithm>
#include <iterator>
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

    const bool isTrue = !_held.empty() && std::ranges::all_of(_held, [&](std::uint64_t version) {
        return contains(resting, version) || contains(beside, version);
    });
    Versions held;
    std::ranges::copy_if(resting, std::back_inserter(held),
        [&](std::uint64_t version) { return contains(_held, version) || contains(_beside, version); });
    const bool canGrow = ++_age >= framesBetweenAdditions && held.size() < resting.size();
    const bool canFollow = Follow(view);
    _beside = std::move(beside);
    if (canFollow && isTrue && !canGrow) {
        _held = std::move(held);
        return Use::Copy;
    }

    _age = 0;
    _parts.clear();
    _held.clear();
    if (!canFollow || resting.empty()) return Use::None;
    _held = std::move(resting);
    _parts.push_back({{0, 0}, view.Size});
    return Use::Renew;
}

// Finds the camera's way. False when it has done more than move.
bool Backdrop::Follow(const View& view) {
    constexpr float rounding = 0.01f; // pixels
    const Vec2 place(view.ToClipSpace[3]), way = (place - Vec2(_view.ToClipSpace[3])) * -0.5f * Vec2(view.Size);
    _way = glm::round(way);
    const glm::ivec2 size = view.Size, width = glm::abs(_way);
    _parts.clear();
    if (_way.x) _parts.push_back({{_way.x > 0 ? size.x - width.x : 0, 0}, {width.x, size.y}});
    if (_way.y) _parts.push_back({{0, _way.y > 0 ? size.y - width.y : 0}, {size.x, width.y}});

    _view.ToClipSpace[3].x = place.x;
    _view.ToClipSpace[3].y = place.y;
    return std::exchange(_view, view) == view && glm::distance(way, Vec2(_way)) < rounding &&
           glm::all(glm::lessThan(width, size));
}

bool Backdrop::Holds(const Sight::Group& group) const { return std::ranges::binary_search(_held, group.Version); }

} // namespace Engine
