#pragma once

#include "base/math/vector.h"
#include "base/tasks/cancellation.h"
#include "base/tasks/task.h"
#include "engine/motion/ease.h"
#include "engine/scene/ref.h"

#include <functional>
#include <memory>
#include <vector>

namespace Engine {

class Graphic;
class Image;
class RectTransform;
class SceneObject;
class Transform;

enum class Loop {
    Restart,
    YoYo,        // there and back
    Incremental, // each loop begins where the last one ended
};

// What becomes of a wait for a tween when its token is cancelled.
enum class OnCancel { Throw, Finish };

struct TweenState;

// A value on its way. It moves by itself, once a frame, after the systems and before the animators:
//
//     Tweens::MoveLocal(lid, {0, 1, 0}, 0.4f).Ease(Ease::InOutQuad).Delay(0.2f);
//     co_await Tweens::Value(0, 1, 0.5f, [this](float share) { Fade(share); }).RealTime().Wait(token);
//
// It ends without a word when the object that it moves is destroyed. Copies stand for the same tween.
class Tween {
public:
    Tween() = default; // none; it is not running, and nothing can be done to it

    // How it moves. These are for the call that makes it.
    Tween& Ease(Engine::Ease ease);
    Tween& Loops(int count, Loop kind = Loop::Restart); // -1 is without end
    Tween& Delay(float seconds);
    Tween& RealTime();       // goes on while the game stands still
    Tween& BySpeed();        // the seconds given are units, or degrees, a second
    Tween& Relative();       // the target counts from the start
    Tween& From(Vec3 value); // instead of where it stands now

    Tween& OnEnd(std::function<void()> call); // at its natural end only

    bool IsRunning() const; // from the beginning, delay included
    float Length() const;   // delay and all loops; endless ones are infinite

    void Kill() const;   // stops where it stands
    void Rewind() const; // back to the state before it
    void SetPaused(bool isPaused) const;

    // True at the natural end, false after a kill. Cancelling the token stops the tween at once; what follows from that
    // happens at the frame's next resume point, or in a call of Kill before it. A token that is cancelled before always
    // throws.
    Task<bool> Wait(CancellationToken token = {}, OnCancel onCancel = OnCancel::Throw) const;

private:
    friend class Sequence;
    friend class Tweens;
    explicit Tween(std::shared_ptr<TweenState> state) : _state(std::move(state)) {}

    std::shared_ptr<TweenState> _state;
};

// Which coordinates a tween changes.
enum class Axes { X = 1, Y = 2, XY = 3, Z = 4, XZ = 5, YZ = 6, All = 7 };

class Tweens {
public:
    // Any number, by a function that takes it.
    static Tween Value(float from, float to, float seconds, std::function<void(float)> set);
    // Any value of up to four numbers. `owner` ends it when it goes.
    static Tween Value(
        const Identity& owner, std::function<Vec4()> get, std::function<void(Vec4)> set, Vec4 to, float seconds);
    static Tween Call(float afterSeconds, std::function<void()> call);

    static Tween Move(Transform& target, Vec3 to, float seconds, Axes axes = Axes::All);
    static Tween MoveLocal(Transform& target, Vec3 to, float seconds, Axes axes = Axes::All);
    static Tween Scale(Transform& target, Vec3 to, float seconds, Axes axes = Axes::All);
    static Tween TurnLocal(Transform& target, Vec3 degrees, float seconds, Axes axes = Axes::All); // the shortest way
    static Tween Turn(Transform& target, Vec3 degrees, float seconds);                             // in the world
    static Tween LookAt(Transform& target, Vec3 point, float seconds, bool onlyHeading = false);

    // Swing out by a vector and back, `vibrato` half swings in all; backward ones are `elasticity` as long.
    static Tween PunchPosition(Transform& target, Vec3 by, float seconds, int vibrato = 10, float elasticity = 1);
    static Tween PunchScale(Transform& target, Vec3 by, float seconds, int vibrato = 10, float elasticity = 1);
    static Tween PunchTurn(Transform& target, Vec3 degrees, float seconds, int vibrato = 10, float elasticity = 1);
    // Steps about at random, `vibrato` times a second, less and less. It always ends where it began.
    static Tween Shake(Transform& target, Vec3 strength, float seconds, int vibrato = 10);

    // On a canvas
    static Tween Resize(RectTransform& target, Vec2 size, float seconds);
    static Tween MoveAnchored(RectTransform& target, Vec2 position, float seconds);
    static Tween Fill(Image& target, float amount, float seconds);
    static Tween Fade(Graphic& target, float opacity, float seconds);

    // Kills all tweens of this behaviour, transform or other owner.
    static void KillTarget(const Identity& target);
    static void KillAllBelow(const SceneObject& object); // those of the object, of what it carries, and of all below

private:
    friend class Scenes;
    friend class Sequence;
    static void Advance(); // once a frame
    static void Forget();  // all of them, without a word
    static Tween Start(std::shared_ptr<TweenState> state);
};

// Tweens, waits and calls one after another, as one tween. Each of its loops begins by putting everything back, or,
// with Loop::YoYo, goes back the way it came, without the calls. It ends when something that it has still to move is
// destroyed.
//
//     Tween hop = Sequence().Append(up).Wait(0.1f).Append(down).Call([=] { Splash(); }).Start();
class Sequence {
public:
    Sequence& Append(const Tween& tween);
    Sequence& Wait(float seconds);
    Sequence& Call(std::function<void()> call);
    Tween Start();

private:
    std::vector<std::shared_ptr<TweenState>> _steps;
};

} // namespace Engine
