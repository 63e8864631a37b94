/*
 * Turns the device's events into a list of fingers that holds still for a frame. Take translates
 * events into reports, which queue up until the input step; there Sample applies them, and the
 * canvases and scroll areas get the result at once. A report that would hide a finger's phase from
 * the frame goes back into the queue, and the later ones of that finger wait behind it.
 */
#include "engine/input/touch.h"

#include "base/time/clock.h"
#include "engine/app.h"
#include "engine/canvas/input/pointer.h"
#include "engine/canvas/input/scroll_view.h"
#include "engine/picture_area.h"

#include <SDL.h>
#include <glm/geometric.hpp>

#include <algorithm>
#include <utility>

namespace Engine {

Touch::Touch(FrameLoop& loop)
    : _frame(loop.At(FrameStep::Input).Subscribe([this] {
          Sample();
          Pointer::SendEvents(_fingers);
          if (_wheel.Notches != 0) ScrollArea::FollowWheel(_wheel);
      })) {
    _instance = this;
    IsOverUI = [](Vec2 point) { return !Pointer::HitsAt(point).empty(); };
}

// On a screen 1920 pixels high this is 32 pixels.
float Touch::DragDistance() { return static_cast<float>(App::ScreenSize.y) / 60; }

void Touch::Hear(HeardTap tap) {
    if (!_instance) return;
    // Whatever time the caller has filled in is replaced, so that it can be compared with the
    // StartTime of fingers.
    tap.Time = Clock::Real();
    _instance->_lastHeard = std::move(tap);
}

void Touch::Forget() {
    if (_instance) _instance->_lastHeard.reset();
}

void Touch::LeadOn() {
    if (_instance && _instance->_lastHeard) _instance->_lastHeard->HasLed = true;
}

void Touch::TurnWheel(int notches, Vec2 pointer) {
    _nextWheel.Notches += notches;
    _nextWheel.Pointer = pointer;
}

bool Touch::TakeBack() { return std::exchange(_instance->_isBackReleased, false); }

void Touch::Sample() {
    // What has gathered since the last frame becomes this frame's, and gathering starts again from
    // nothing. So a notch or a key counts in one frame only.
    _wheel = std::exchange(_nextWheel, {});
    _isBackReleased = std::exchange(_nextIsBackReleased, false);
    _isSpaceReleased = std::exchange(_nextIsSpaceReleased, false);

    // Fingers that ended have been seen for a frame by now. They go before the reports are
    // applied, since a new press with the same id is held back as long as the old finger is in the
    // list.
    std::erase_if(_fingers, [](const Finger& finger) { return finger.Phase == FingerPhase::Ended; });
    for (Finger& finger : _fingers) {
        // Set before the moves are applied, so the difference to Position is the whole way of this
        // frame, however many moves it had.
        finger.LastPosition = finger.Position;
        finger.Phase = FingerPhase::Stationary;
        const bool hasStayed = Clock::Real() - finger.StartTime >= Pause;
        // Only a finger that came down after the heard tap counts; the one that made it is no
        // pause.
        if (hasStayed && _lastHeard && _lastHeard->Time < finger.StartTime) _lastHeard->HasPaused = true;
    }
    std::vector<Report> later;
    for (const Report& report : std::exchange(_reports, {})) {
        // Keeps each finger's reports in order. Down, up and down again within one frame take
        // three: the finger begins in the first, ends in the second, and begins anew in the third,
        // when the old one has left the list.
        const bool waits = std::ranges::count(later, report.Finger, &Report::Finger) > 0;
        if (waits || !Apply(report)) later.push_back(report);
    }
    _reports.insert(_reports.begin(), later.begin(), later.end());

    const auto isDown = [](const Finger& finger) { return finger.Phase != FingerPhase::Ended; };
    if (std::ranges::count_if(_fingers, isDown) < 2) return;
    // Once lost, the flag does not come back: the finger that stays down after the other has
    // lifted is still no tap. One that ended in this frame keeps what it had.
    for (Finger& finger : _fingers) finger.IsAlone = finger.IsAlone && !isDown(finger);
}

bool Touch::Apply(const Report& report) {
    const auto finger = std::ranges::find(_fingers, report.Finger, &Finger::Id);
    const bool isDown = finger != _fingers.end() && finger->Phase != FingerPhase::Ended;
    switch (report.Kind) {
    case Report::Down:
        if (finger != _fingers.end()) {
            if (finger->Phase != FingerPhase::Began) finger->Phase = FingerPhase::Ended; // its lift may have got lost
            return false;
        }
        // Counts from the later of the two, so taps that did nothing also put the pause off. Heard
        // at 10.0, tapped in vain until 10.5 and down again at 11.0 makes 0.5 seconds, which is
        // less than Pause.
        if (_lastHeard && Clock::Real() - std::max(_lastTap, _lastHeard->Time) >= Pause) _lastHeard->HasPaused = true;
        _fingers.push_back({.Id = report.Finger,
            .Position = report.Point,
            .LastPosition = report.Point,
            .Start = report.Point,
            .StartTime = Clock::Real(),
            .BeganOverUI = IsOverUI(report.Point)});
        return true;
    case Report::Moved:
        if (!isDown) return true;
        finger->Position = report.Point;
        // Keeps the maximum: a finger that wanders off and comes back to its start is still a
        // drag.
        finger->Reach = std::max(finger->Reach, glm::distance(finger->Start, report.Point));
        // A finger that began in this frame stays Began although its place changes, or nobody
        // would see it begin.
        if (finger->Phase == FingerPhase::Stationary) finger->Phase = FingerPhase::Moved;
        return true;
    case Report::Up:
        if (!isDown) return true;
        // Waits for the next frame, where the finger is Stationary and can end.
        if (finger->Phase == FingerPhase::Began) return false;
        finger->Phase = FingerPhase::Ended;
        if (finger->Reach <= DragDistance()) _lastTap = Clock::Real();
        return true;
    }
    return true;
}

// The system's events

void Touch::Take(const SDL_Event& event, const PictureArea& area) {
    constexpr std::int64_t mouse = 0;
    // Moves the system's ids up by one, because 0 belongs to the mouse.
    const auto idOf = [](const SDL_TouchFingerEvent& touch) { return touch.fingerId + 1; };

    // Aims at the middle of the mouse's unit, then scales to pixels: at a density of 2, an x of 10
    // becomes 21.
    const auto pointOfMouse = [&](int x, int y) { return area.ToPicture((Vec2(x, y) + 0.5f) * App::PixelDensity); };
    const auto pointOf = [&](const SDL_TouchFingerEvent& touch) { // which counts from 0 to 1
        // In a window 1080 pixels wide, 0 becomes 0.5 and 1 becomes 1079.5, the middles of the
        // first and the last pixel.
        return area.ToPicture(Vec2(touch.x, touch.y) * Vec2(area.Window - 1) + 0.5f);
    };
    const auto press = [&](std::int64_t finger, Vec2 point) {
        // Only the press is tested. Moves and lifts pass from anywhere, or a finger that leaves
        // the picture would stay down; those of a finger that never began are dropped in Apply.
        if (area.Contains(point)) Press(finger, point);
    };

    // The system also tells of touches as if a mouse had made them, and the other way round.
    const auto isMouse = [](std::uint32_t source) { return source != SDL_TOUCH_MOUSEID; };
    const auto isTouch = [](const SDL_TouchFingerEvent& touch) { return touch.touchId != SDL_MOUSE_TOUCHID; };

    switch (event.type) {
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        if (event.button.button != SDL_BUTTON_LEFT || !isMouse(event.button.which)) return;
        return event.type == SDL_MOUSEBUTTONUP ? Lift(mouse)
                                               : press(mouse, pointOfMouse(event.button.x, event.button.y));
    case SDL_MOUSEMOTION:
        if (isMouse(event.motion.which)) Move(mouse, pointOfMouse(event.motion.x, event.motion.y));
        return;
    case SDL_MOUSEWHEEL:
        if (const Vec2 point = pointOfMouse(event.wheel.mouseX, event.wheel.mouseY); area.Contains(point))
            TurnWheel(event.wheel.y, point);
        return;
    case SDL_FINGERDOWN:
        if (isTouch(event.tfinger)) press(idOf(event.tfinger), pointOf(event.tfinger));
        return;
    case SDL_FINGERMOTION:
        if (isTouch(event.tfinger)) Move(idOf(event.tfinger), pointOf(event.tfinger));
        return;
    case SDL_FINGERUP:
        if (isTouch(event.tfinger)) Lift(idOf(event.tfinger));
        return;
    case SDL_KEYUP:
        if (event.key.keysym.sym == SDLK_ESCAPE || event.key.keysym.sym == SDLK_AC_BACK) ReleaseBack();
        if (event.key.keysym.sym == SDLK_SPACE) ReleaseSpace();
        return;
    }
}

} // namespace Engine
