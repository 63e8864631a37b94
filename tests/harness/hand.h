#pragma once

#include "engine/touch.h"
#include "harness/manual_time.h"

// The player's hand. Each of these lets the frames run that it takes.
class Hand {
public:
    explicit Hand(ManualFrames& frames) : Touch(frames.Loop), _frames(frames) {}

    void Tap(glm::vec2 point, int frames = 3) {
        Touch.Press(0, point);
        _frames.Run(frames);
        Touch.Lift(0);
        _frames.Run();
    }

    // In even steps, one a frame. The finger stays down.
    void Drag(glm::vec2 from, glm::vec2 to, int steps) {
        Touch.Press(0, from);
        _frames.Run();
        for (int i = 1; i <= steps; ++i) {
            Touch.Move(0, from + (to - from) * (static_cast<float>(i) / static_cast<float>(steps)));
            _frames.Run();
        }
    }

    Engine::Touch Touch;

private:
    ManualFrames& _frames;
};
