#pragma once

namespace Engine {
class SceneObject;
}

namespace Vantor {

// Questions about the fingers of this frame.
namespace UiInputExtensions {

bool IsAnyClickPresent();       // one has lifted
bool IsUserAnytherePressed();   // one has come down or moved
bool IsMouseDownOrTouchBegan(); // one has come down

// One has lifted, wherever it was, that has dragged nothing and came down when the view could be seen (FirstSight).
bool IsAnyTapFor(const Engine::SceneObject& view);

} // namespace UiInputExtensions

} // namespace Vantor
