#include "ui/input/ui_input_extensions.h"

#include "engine/canvas/input/pointer_gate.h"

#include <algorithm>

using namespace Engine;

namespace Vantor {

namespace UiInputExtensions {

static bool IsAnyFingerIn(FingerPhase phase) { return std::ranges::count(Touch::Fingers(), phase, &Finger::Phase) > 0; }

bool IsAnyClickPresent() { return IsAnyFingerIn(FingerPhase::Ended); }
bool IsUserAnytherePressed() { return IsAnyFingerIn(FingerPhase::Began) || IsAnyFingerIn(FingerPhase::Moved); }
bool IsMouseDownOrTouchBegan() { return IsAnyFingerIn(FingerPhase::Began); }
bool IsAnyTapFor(const SceneObject& view) {
    return std::ranges::any_of(Touch::Fingers(), [&](const Finger& finger) {
        return finger.Phase == FingerPhase::Ended && finger.Reach <= Touch::DragDistance() &&
               IPointerGate::IsOpen(view, finger);
    });
}

} // namespace UiInputExtensions

} // namespace Vantor
