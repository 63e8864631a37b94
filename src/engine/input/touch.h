#pragma once

#include "base/math/vector.h"
#include "base/time/frame_loop.h"
#include "engine/scene/ref.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

union SDL_Event;

namespace Engine {

struct PictureArea;
class SceneObject;

enum class FingerPhase { Began, Moved, Stationary, Ended }; // the first and the last hold for one frame

// A finger on the screen; the left mouse button is finger 0. Points are pixels from the lower left corner.
struct Finger {
    std::int64_t Id = 0;
    FingerPhase Phase = FingerPhase::Began;
    Vec2 Position;
    Vec2 LastPosition; // in the frame before

    Vec2 Start;
    double StartTime = 0;
    float Reach = 0;          // the farthest that it has been from its start
    bool BeganOverUI = false; // then all that it does is meant for a canvas. A drag from one in the scene is not
    bool IsAlone = true;      // no other finger has been down together with it
};

// What the player does with the screen, the mouse and the back key. The window tells it as it happens; it is taken in
// at the beginning of the frame's input step and holds for that frame. No touch is too short to be seen: one that comes
// and goes between two frames begins in the first and ends in the second.
//
// One object of this class exists at a time. Gestures and taps into the scene have classes of their own.
class Touch {
public:
    explicit Touch(FrameLoop& loop);
    ~Touch() { _instance = nullptr; }
    Touch(const Touch&) = delete;
    Touch& operator=(const Touch&) = delete;

    static const std::vector<Finger>& Fingers() { return _instance->_fingers; }
    static float DragDistance(); // who goes farther drags; less is a trembling thumb

    // The last tap that has done something, for FirstSight. Whoever answers one says so.
    struct HeardTap {
        Vec2 Point;
        Ref<SceneObject> Button = {}; // none where it was for something in the scene
        std::string Words = {};       // that stood on the button as it was pressed
        bool IsInScene = false;
        double Time = 0;
        bool HasPaused = false; // the player has made a pause since
        bool HasLed = false;    // see LeadOn
    };
    static constexpr float Pause = 0.65f; // seconds between two taps, or that a finger stays; who makes none taps on

    static const std::optional<HeardTap>& LastHeard() { return _instance->_lastHeard; }
    static void Hear(HeardTap tap);
    static void LeadOn(); // the tap has led to what is for sale there since, so that can be bought at once
    static void Forget(); // whatever the tap has done, the next one counts

    static double LastTap() { return _instance->_lastTap; } // when the last one ended, whether anybody heard it or not

    struct Wheel {
        int Notches = 0; // turned in this frame; up is positive
        Vec2 Pointer;    // where the mouse was
    };
    static const Wheel& MouseWheel() { return _instance->_wheel; }

    // The phone's back key, or Escape. Services may ask where there is no Touch: then nobody presses it.
    static bool IsBackReleased() { return _instance && _instance->_isBackReleased; }
    static bool TakeBack(); // the same, and those who ask later in this frame hear no

    static bool IsSpaceReleased() { return _instance && _instance->_isSpaceReleased; } // for developers' switches

    // Whether a canvas takes what is done at a point. The canvases answer this, or a test that has none.
    std::function<bool(Vec2 point)> IsOverUI;

    // What happens on the device
    void Press(std::int64_t finger, Vec2 point) { _reports.push_back({Report::Down, finger, point}); }
    void Move(std::int64_t finger, Vec2 point) { _reports.push_back({Report::Moved, finger, point}); }
    void Lift(std::int64_t finger) { _reports.push_back({Report::Up, finger, {}}); }
    void TurnWheel(int notches, Vec2 pointer);
    void ReleaseBack() { _nextIsBackReleased = true; }
    void ReleaseSpace() { _nextIsSpaceReleased = true; }
    void Take(const SDL_Event& event, const PictureArea& area); // any of these; nothing begins beside the picture

private:
    struct Report {
        enum { Down, Moved, Up } Kind;
        std::int64_t Finger;
        Vec2 Point;
    };

    void Sample();
    bool Apply(const Report& report); // false when the finger has to be seen as it is for a frame first

    static inline Touch* _instance = nullptr;

    std::vector<Finger> _fingers;
    std::optional<HeardTap> _lastHeard;
    double _lastTap = 0;
    Wheel _wheel, _nextWheel;
    bool _isBackReleased = false, _nextIsBackReleased = false;
    bool _isSpaceReleased = false, _nextIsSpaceReleased = false;
    std::vector<Report> _reports; // not taken in yet
    Subscription _frame;
};

} // namespace Engine
