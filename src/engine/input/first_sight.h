#pragma once

#include "engine/input/touch.h"
#include "engine/scene/scene_object.h"

namespace Engine {

// A finger can only mean what its owner has seen. So it presses nothing where it comes down too early, unless it stays
// on a button that can be held:
//
// - On a view that has just come up by itself. A UIWindow that no tap has opened sees to that.
// - Where a tap has just done something, and something else has come since. Many people tap once or twice more before
//   they see that. It holds for this one place, as wide as a thumb, and for longer while they tap on, and on what is
//   ForSale.
class FirstSight : public Behaviour {
public:
    static constexpr float Seconds = 0.5f; // with the way of the finger

    // After the tap. A window takes a quarter of a second to go, and two quick taps are over in half a second.
    static constexpr float SecondsAfterTap = 0.75f, SecondsForSale = 1.5f, SecondsForNext = 0.6f;

    static void Begin(SceneObject& view); // now, or when the view is switched on

    // Whether a finger has come down too early for what it meets, if that is anything.
    static bool IsTooEarly(const Finger& finger, const SceneObject* target);

private:
    void OnEnable() override;

    bool _isToBegin = false;
    double _end = 0;
};

} // namespace Engine
