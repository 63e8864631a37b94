#include "engine/drawing/backdrop.h"

#include <algorithm>
#include <utility>

namespace Engine {

Backdrop::Use Backdrop::Plan(const View& view, std::span<const Sight::Group> solids) {
    constexpr int framesBetweenAdditions = 60;
    if (std::exchange(_view, view) != view) {
        Forget();
        return Use::None;
    }
    const auto isHeld = [&](const Sight::Group& group) { return Holds(group); };
    const auto held = std::ranges::count_if(solids, isHeld);
    const bool isTrue = held > 0 && held == std::ssize(_held);
    const bool canGrow = ++_age >= framesBetweenAdditions && held < std::ranges::count_if(solids, &Sight::Group::Rests);
    if (isTrue && !canGrow) return Use::Copy;

    _age = 0;
    _held.clear();
    for (const Sight::Group& group : solids)
        if (group.Rests) _held.push_back(group.Version);
    std::ranges::sort(_held);
    return _held.empty() ? Use::None : Use::Renew;
}

bool Backdrop::Holds(const Sight::Group& group) const { return std::ranges::binary_search(_held, group.Version); }

} // namespace Engine
