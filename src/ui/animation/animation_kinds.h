#pragma once

#include "ui/animation/ui_animation.h"

#include <optional>

namespace Vantor {

// The kinds of animation that UIAnimatorSettings can hold.
namespace Animations {

// What all of them have.
struct Timed : IAnimation {
    float Duration = 0.25f; // seconds, of one loop
    float StartDelay = 0;
    Engine::Ease Ease = Engine::Ease::Linear;
    int NumberOfLoops = 1; // -1 is without end
    Engine::Loop LoopType = Engine::Loop::Restart;

    float TotalDuration() const { return StartDelay + Duration; } // with one loop

protected:
    // Without an end state of its own, the animation ends where it began.
    UIAnimationInstance Play(Engine::Tween tween, std::function<void()> setEndState = {}) const;
};

// Changes the opacity of the graphic on the object, which must have one.
struct Fade : Timed {
    float From = 0, To = 0;
    UIAnimationInstance CreateAnimation(Engine::Transform& content) const override;
};

// Takes the object from one scale to another, where it stays.
struct Scale : Timed {
    std::optional<Vec3> From; // without it, the scale that the object has
    Vec3 By;                  // the scale at the end
    UIAnimationInstance CreateAnimation(Engine::Transform& content) const override;
};

// Takes a rectangle from where it is to another distance from its anchor, where it stays.
struct Slide : Timed {
    Vec2 To;
    UIAnimationInstance CreateAnimation(Engine::Transform& content) const override;
};

// Those that swing out and come to rest where they began.
struct Punch : Timed {
    int Vibrato = 10;     // half swings
    float Elasticity = 1; // how far the backward ones go, from 0 to 1
};

struct Move : Punch {
    Vec3 By;
    UIAnimationInstance CreateAnimation(Engine::Transform& content) const override;
};

struct PunchScale : Punch {
    Vec3 To; // what is added to the scale
    UIAnimationInstance CreateAnimation(Engine::Transform& content) const override;
};

struct Rotate : Punch {
    Vec3 By; // degrees
    UIAnimationInstance CreateAnimation(Engine::Transform& content) const override;
};

} // namespace Animations

} // namespace Vantor
