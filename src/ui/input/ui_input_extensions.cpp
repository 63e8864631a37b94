#include "ui/input/ui_input_extensions.h"

#include "engine/canvas/input/pointer.h"

#include <algorithm>

using namespace Engine;

namespace Vantor {

namespace UiInputExtensions {

static bool IsAnyFingerIn(FingerPhase phase) { return std::ranges::count(Touch::Fingers(), phase, &Finger::Phase) > 0; }

bool IsAnyClickPresent() { return IsAnyFingerIn(FingerPhase::Ended); }
bool IsUserAnytherePressed() { return IsAnyFingerIn(FingerPhase::Began) || IsAnyFingerIn(FingerPhase::Moved); }
bool IsMouseDownOrTouchBegan() { return IsAnyFingerIn(FingerPhase::Began); }

PointerOverUIResult IsPointerOverUIGameObject(bool hitOnlyFilter, std::optional<std::int64_t> pointerId) {
    constexpr std::int64_t mouse = 0;
    const auto finger = std::ranges::find(Touch::Fingers(), pointerId.value_or(mouse), &Finger::Id);
    if (finger == Touch::Fingers().end()) return PointerOverUIResult::PassUI;

    const std::vector<Ref<Graphic>> hits = Pointer::HitsAt(finger->Position);
    if (hits.empty()) return PointerOverUIResult::PassUI;
    const auto counts = [&](const Ref<Graphic>& hit) { return !hitOnlyFilter || hit->Object().Find<UIClickFilter>(); };
    return std::ranges::any_of(hits, counts) ? PointerOverUIResult::OnUI : PointerOverUIResult::OnFilteredUI;
}

PointerOverUIResult IsPointerOverUIObject(bool hitOnlyFilter, std::optional<std::int64_t> pointerId) {
    PointerOverUIResult result = IsPointerOverUIGameObject(hitOnlyFilter);
    for (const Finger& finger : Touch::Fingers()) {
        if (result != PointerOverUIResult::PassUI) break;
        if (finger.Phase == FingerPhase::Began && pointerId.value_or(finger.Id) == finger.Id)
            result = IsPointerOverUIGameObject(hitOnlyFilter, finger.Id);
    }
    return result;
}

} // namespace UiInputExtensions

} // namespace Vantor
