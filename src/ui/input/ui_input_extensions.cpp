/*
 * Answers questions about touches by looking for a finger in a given phase. Nothing is stored, so
 * each answer holds for the fingers at the time of the call.
 */
#include "ui/input/ui_input_extensions.h"

#include "engine/input/touch.h"

#include <algorithm>

using namespace Engine;

namespace Vantor {

namespace UiInputExtensions {

static bool IsAnyFingerIn(FingerPhase phase) { return std::ranges::count(Touch::Fingers(), phase, &Finger::Phase) > 0; }

bool IsAnyClickPresent() { return IsAnyFingerIn(FingerPhase::Ended); }
// Only these two phases count, so a finger in another one, such as Ended, does not make this true.
bool IsUserAnytherePressed() { return IsAnyFingerIn(FingerPhase::Began) || IsAnyFingerIn(FingerPhase::Moved); }
bool IsMouseDownOrTouchBegan() { return IsAnyFingerIn(FingerPhase::Began); }

} // namespace UiInputExtensions

} // namespace Vantor
