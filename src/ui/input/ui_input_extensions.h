#pragma once

namespace Vantor {

// Questions about the fingers of this frame.
namespace UiInputExtensions {

bool IsAnyClickPresent();       // one has lifted
bool IsUserAnytherePressed();   // one has come down or moved
bool IsMouseDownOrTouchBegan(); // one has come down

} // namespace UiInputExtensions

} // namespace Vantor
