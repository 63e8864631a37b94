#pragma once

#include "engine/input/touch.h"
#include "harness/surroundings/manual_frames.h"
#include "harness/touch_target.h"

#include <cmath>

// The player's hand. Each of these lets the frames run that it takes. Where it goes down on an object that the player
// could not touch, it throws and says what is in the way.
class Hand {
public:
    Hand(ManualFrames& frames) : Touch(frames.Loop), _frames(frames) {}

    void Tap(const TouchTarget& target) { Hold(target, 0.05); }
    void Hold(const TouchTarget& target, double seconds) {
        Press(target);
        _frames.Run(_frames.CountIn(seconds) - 1);
        Lift();
    }

    // The finger stays down until it is lifted. A drag goes in even steps, one a frame.
    void Press(const TouchTarget& target) {
        while (target.IsAtFirstSight()) _frames.Run();
        Touch.Press(0, target.Reach());
        _frames.Run();
    }
    void Drag(const TouchTarget& from, const TouchTarget& to, int steps = 10) {
        Press(from);
        for (int i = 1; i <= steps; ++i) {
            Touch.Move(0, Between(from.Point(), to.Point(), i, steps));
            _frames.Run();
        }
    }
    void Lift() {
        Touch.Lift(0);
        _frames.Run();
    }

    // Two fingers left and right of the target end so many times as far apart as they began, and lift.
    void Pinch(const TouchTarget& middle, float spread, int steps = 10) {
        const glm::vec2 center = middle.Reach(), first(static_cast<float>(Engine::App::ScreenSize.x) / 10, 0);
        Touch.Press(1, center - first);
        Touch.Press(2, center + first);
        _frames.Run();
        for (int i = 1; i <= steps; ++i) {
            const glm::vec2 apart = Between(first, first * spread, i, steps);
            Touch.Move(1, center - apart);
            Touch.Move(2, center + apart);
            _frames.Run();
        }
        Touch.Lift(1);
        Touch.Lift(2);
        _frames.Run();
    }

    // The phone's back key
    void Back() {
        Touch.ReleaseBack();
        _frames.Run();
    }

    static bool CanTouch(const TouchTarget& target) { return target.Obstacle().empty(); }

    Engine::Touch Touch;

private:
    static glm::vec2 Between(glm::vec2 from, glm::vec2 to, int step, int steps) {
        return from + (to - from) * (static_cast<float>(step) / static_cast<float>(steps));
    }

    ManualFrames& _frames;
};
