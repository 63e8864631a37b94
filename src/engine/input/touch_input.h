#pragma once

#include "base/event.h"
#include "engine/input/box_collider.h"

#include <vector>

namespace Engine {

// Lets the player's fingers into the scene. While it is off there are neither taps nor gestures; canvases work on.
class TouchInput : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    static bool IsOn() { return _current && _current->IsActive(); }

    // What lies under a point of the screen in the main camera's view, nearest first.
    static std::vector<Ref<BoxCollider>> HitsAt(Vec2 point);

    // A short touch of a single finger beside all canvases: where it came down, and what lay there at that moment.
    Event<Vec2, const std::vector<Ref<BoxCollider>>&> Tapped;

private:
    void OnEnable() override;
    void OnDisable() override {
        _frame = {};
        _hits.clear();
    }
    void SendTaps();

    static inline Ref<TouchInput> _current;
    Subscription _frame;
    std::vector<Ref<BoxCollider>> _hits; // by the last finger that has come down
    bool _isTooEarly = false;            // that finger
};

} // namespace Engine
