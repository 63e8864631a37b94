#pragma once

#include "engine/motion/tween.h"
#include "engine/scene/scene_object.h"

#include <functional>
#include <optional>

namespace Vantor {

// One play of an animation on one object. It runs from the moment it is made, in real time, whether or not somebody
// keeps it.
class UIAnimationInstance {
public:
    UIAnimationInstance() = default; // none: it is not playing, and nothing can be done to it
    UIAnimationInstance(Engine::Tween tween, std::function<void()> setEndState);

    bool IsPlaying() const { return _tween.IsRunning(); } // delay included

    // Waits for its end, with all loops. When the instance is stopped, replaced or dies before that, the motion stops
    // and the wait ends in `Cancelled`.
    Task<> PlayAsync();

    // Puts the object back to where the play began, unless that is over.
    void Stop();
    // Leaves the object as the animation's end would, also where the pool has killed its tween halfway. It does nothing
    // after a stop.
    void Finish();

private:
    Engine::Tween _tween;
    std::function<void()> _setEndState;
    std::optional<CancellationSource> _wait;
};

// A small motion that suits any object on a canvas: a window pops in, a button sinks. Behaviours get theirs by name
// from UIAnimatorSettings, and stop the last play before the next:
//
//     _current.Stop();
//     _current = _pulse->CreateAnimation(*_content);
class IAnimation {
public:
    virtual ~IAnimation() = default;
    virtual UIAnimationInstance CreateAnimation(Engine::Transform& content) const = 0;
};

} // namespace Vantor
