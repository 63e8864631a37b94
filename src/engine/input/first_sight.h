#pragma once

#include "engine/input/touch.h"
#include "engine/scene/scene_object.h"

namespace Engine {

// A finger can only mean what its owner has seen. So it presses nothing where it comes down too early:
//
// - On a view that has just come up by itself. A UIWindow that no tap has opened sees to that.
// - Where a tap has just done something, and something else has come since. Many people tap once or twice more before
//   they see that. It holds for this one place, as wide as a thumb. It holds for longer on what is ForSale, above all
//   while they tap on, and where another tap would shut the window that the first has opened.
class FirstSight : public Behaviour {
public:
    static constexpr float Seconds = 0.5f; // with the way of the finger
    // After the tap; a window takes a quarter of a second to go.
    static constexpr float SecondsAfterTap = 0.75f, SecondsForSale = 1.5f, SecondsWhileTappingOn = 3;
    static constexpr float Pause = 0.65f; // between two taps; who makes none taps on

    static void Begin(SceneObject& view);                                 // now, or when the view is switched on
    static void KeepOpen(const Ref<Transform>& shade) { _shade = shade; } // of a window that a tap has opened

    // Whether a finger has come down too early for what it meets, if that is anything.
    static bool IsTooEarly(const Finger& finger, const SceneObject* target);

private:
    void OnEnable() override;

    static inline Ref<Transform> _shade;
    bool _isToBegin = false;
    double _end = 0;
};

} // namespace Engine
