#pragma once

namespace Vantor {

// Questions about the fingers of this frame.
namespace UiInputExtensions {

bool IsAnyClickPresent();       // one has lifted
bool IsAnyTapPresent();         // one has lifted that has not dragged anything
bool IsUserAnytherePressed();   // one has come down or moved
bool IsMouseDownOrTouchBegan(); // one has come down

// What opens by itself may open under a finger that means something else. Whether one has lifted that came down late
// enough to mean what has been in sight since that time.
bool IsAnyTapFor(double inSightSince);
constexpr float TimeToSee = 0.4f; // seconds, with the way of the finger

} // namespace UiInputExtensions

} // namespace Vantor
