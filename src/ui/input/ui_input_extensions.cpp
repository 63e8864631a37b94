#include "ui/input/ui_input_extensions.h"

#include "engine/input/touch.h"

#include <algorithm>

using namespace Engine;

namespace Vantor {

namespace UiInputExtensions {

static bool IsAnyFingerIn(FingerPhase phase) { return std::ranges::count(Touch::Fingers(), phase, &Finger::Phase) > 0; }

bool IsAnyClickPresent() { return IsAnyFingerIn(FingerPhase::Ended); }
bool IsAnyTapPresent() {
    return std::ranges::any_of(Touch::Fingers(), [](const Finger& finger) {
        return finger.Phase == FingerPhase::Ended && finger.Reach <= Touch::DragDistance();
    });
}
bool IsUserAnytherePressed() { return IsAnyFingerIn(FingerPhase::Began) || IsAnyFingerIn(FingerPhase::Moved); }
bool IsMouseDownOrTouchBegan() { return IsAnyFingerIn(FingerPhase::Began); }
bool IsAnyTapFor(double inSightSince) {
    return std::ranges::any_of(Touch::Fingers(), [=](const Finger& finger) {
        return finger.Phase == FingerPhase::Ended && finger.StartTime - inSightSince >= TimeToSee;
    });
}

} // namespace UiInputExtensions

} // namespace Vantor
