#pragma once

#include "engine/canvas/input/pointer_gate.h"

namespace Vantor {

// What comes up by itself may do so under a finger that means something else. So a view takes none that has come down
// before the player could have seen it. A UIWindow that no tap has opened does so by itself.
class FirstSight : public Engine::Behaviour, public Engine::IPointerGate {
public:
    static constexpr float Seconds = 0.5f; // with the way of the finger

    // From now on, or from when the view is switched on.
    static void Begin(Engine::SceneObject& view);

    bool Admits(const Engine::Finger& finger) const override { return finger.StartTime >= _end; }

private:
    void OnEnable() override;

    bool _isToBegin = false;
    double _end = 0;
};

} // namespace Vantor
