/*
 * Decides whether a pointer lies over the UI by collecting the graphics under its position. The
 * first function asks about one pointer; the second tries the mouse and then the fingers that have
 * just come down, using the first for each.
 */
#include "ui/dormant/pointer_over_ui.h"

#include "engine/canvas/input/pointer.h"

#include <algorithm>

using namespace Engine;

namespace Vantor {

namespace UiInputExtensions {

PointerOverUIResult IsPointerOverUIGameObject(bool hitOnlyFilter, std::optional<std::int64_t> pointerId) {
    constexpr std::int64_t mouse = 0;
    const auto finger = std::ranges::find(Touch::Fingers(), pointerId.value_or(mouse), &Finger::Id);
    // A pointer that is not among the fingers counts as being over nothing.
    if (finger == Touch::Fingers().end()) return PointerOverUIResult::PassUI;

    const std::vector<Ref<Graphic>> hits = Pointer::HitsAt(finger->Position);
    if (hits.empty()) return PointerOverUIResult::PassUI;
    const auto counts = [&](const Ref<Graphic>& hit) { return !hitOnlyFilter || hit->Object().Find<UIClickFilter>(); };
    // One counting graphic among the hits is enough, even if others lie over it. Without the
    // filter every hit counts, so OnFilteredUI cannot come out.
    return std::ranges::any_of(hits, counts) ? PointerOverUIResult::OnUI : PointerOverUIResult::OnFilteredUI;
}

PointerOverUIResult IsPointerOverUIObject(bool hitOnlyFilter, std::optional<std::int64_t> pointerId) {
    // Asks about the mouse even when an id is given.
    PointerOverUIResult result = IsPointerOverUIGameObject(hitOnlyFilter);
    for (const Finger& finger : Touch::Fingers()) {
        if (result != PointerOverUIResult::PassUI) break;
        // Without an id, value_or yields the finger's own id and any finger matches. With id 2,
        // finger 2 alone does, and only while its phase is Began.
        if (finger.Phase == FingerPhase::Began && pointerId.value_or(finger.Id) == finger.Id)
            result = IsPointerOverUIGameObject(hitOnlyFilter, finger.Id);
    }
    return result;
}

} // namespace UiInputExtensions

} // namespace Vantor
