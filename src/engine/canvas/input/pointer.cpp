#include "engine/canvas/input/pointer.h"

#include "base/log.h"
#include "base/time/clock.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/canvas_picture.h"
#include "engine/input/first_sight.h"
#include "engine/input/touch_answer.h"

#include <algorithm>
#include <functional>
#include <tuple>

namespace Engine {

std::vector<Ref<Graphic>> Pointer::HitsAt(Vec2 point) {
    const std::vector<Ref<Camera>> cameras = Camera::InDrawingOrder();
    struct Seen {
        Canvas* Canvas;
        const Engine::Camera* Camera;
        std::tuple<bool, std::ptrdiff_t, int, float, std::vector<int>> Rank; // the highest covers all others
    };
    std::vector<Seen> all;
    for (Canvas* canvas : Canvas::_active) {
        const auto camera = std::ranges::find(cameras, canvas->Camera());
        if (camera == cameras.end()) continue;
        const float distance = (*camera)->WorldToScreen(canvas->Tm().Position()).z;
        all.push_back({canvas, camera->Get(),
            {canvas->IsOnScreen(), camera - cameras.begin(), canvas->Order(), -distance, canvas->Tm().PathFromTop()}});
    }
    std::ranges::sort(all, std::greater(), &Seen::Rank);

    std::vector<Ref<Graphic>> hits;
    for (const Seen& seen : all) seen.Canvas->_picture->AddHits(point, *seen.Camera, hits);
    return hits;
}

namespace {

// The nearest object that has handlers for an event, from the one under the finger upwards.
template <class Handler, void (Handler::*Event)(const Finger&)> class Receiver {
public:
    explicit Receiver(const SceneObject& from) {
        for (const Transform* place = &from.Tm(); place && !Object; place = place->Parent()) {
            if (!HandlersOf(place->Object()).empty()) Object = place->Object();
        }
    }

    void Tell(const Finger& finger) const {
        if (!Object) return;
        const TouchAnswer answer;
        for (const Ref<Handler>& handler : HandlersOf(*Object)) {
            try {
                if (handler) (handler.Get()->*Event)(finger);
            } catch (...) {
                Log::Exception(TypeName<Handler>());
            }
        }
    }

    Ref<SceneObject> Object;

private:
    static std::vector<Ref<Handler>> HandlersOf(const SceneObject& object) {
        std::vector<Ref<Handler>> handlers = object.FindAll<Handler>();
        std::erase_if(handlers, [](const auto& one) { return !dynamic_cast<const Behaviour&>(*one).IsActive(); });
        return handlers;
    }
};

// What becomes of a finger that has gone down on a canvas. Where it can press nothing, it can still drag.
class Press {
public:
    Press(const Finger& finger, const SceneObject& target, std::vector<Ref<Graphic>> hits)
        : Id(finger.Id),
          _down(target),
          _up(target),
          _click(target),
          _exit(target),
          _enter(target),
          _drag(target),
          _firstHits(std::move(hits)),
          _isOnScreen(TopmostCanvas(target)->IsOnScreen()) {
        _taker = _down.Object ? _down.Object : _click.Object;
        if (!FirstSight::IsTooEarly(finger, &target)) Begin(finger);
        _drag.Tell(finger);
    }

    // Whether it has clicked.
    bool Follow(const Finger& finger, bool mayClick) {
        if (!_isDragged && _drag.Object && finger.Reach > Touch::DragDistance()) {
            _isDragged = true;
            if (_isHeard) _up.Tell(finger);
        }
        if (_isDragged) {
            _drag.Tell(finger);
            return false;
        }

        if (!_isHeard && finger.Phase != FingerPhase::Ended && IsMeantByNow(finger)) Begin(finger);
        if (!_isHeard) return false;
        const bool isOver = IsOverTaker(finger);
        if (std::exchange(_isOver, isOver) != isOver) isOver ? _enter.Tell(finger) : _exit.Tell(finger);
        if (finger.Phase != FingerPhase::Ended) return false;
        _up.Tell(finger);
        // A canvas in the scene stays under the fingers that zoom, and they do not mean it.
        if (!_click.Object || !isOver || !mayClick || !(_isOnScreen || finger.IsAlone)) return false;
        _click.Tell(finger);
        return true;
    }

    // Whoever drags from a sign in the scene means the scene.
    bool IsForScene(const Finger& finger) const {
        return !_isOnScreen && !_drag.Object && finger.Reach > Touch::DragDistance();
    }
    void LetGo(const Finger& finger) {
        if (!_isHeard) return;
        if (_isOver) _exit.Tell(finger);
        _up.Tell(finger);
    }

    std::int64_t Id; // of the finger

private:
    void Begin(const Finger& finger) {
        _isHeard = true;
        _down.Tell(finger);
    }

    // Late taps are short. So a finger that has come too early, but stays, holds a button as soon as another one could.
    // But not one that is pressed as the finger lifts: a thumb may just have come to rest.
    bool IsMeantByNow(Finger finger) const {
        if (_click.Object == _taker) return false;
        if (Clock::Real() - finger.StartTime < Touch::Pause || finger.Reach > Touch::DragDistance()) return false;
        const std::vector<Ref<Graphic>> hits = Pointer::HitsAt(finger.Position);
        if (hits.empty() || !_taker || !hits[0]->Tm().IsBelow(_taker->Tm())) return false;
        finger.StartTime = Clock::Real(); // as if it came down now
        return !FirstSight::IsTooEarly(finger, &hits[0]->Object());
    }

    bool IsOverTaker(const Finger& finger) const {
        if (!_taker) return false;
        const std::vector<Ref<Graphic>> hits = Pointer::HitsAt(finger.Position);
        if (!hits.empty() && hits[0]->Tm().IsBelow(_taker->Tm())) return true;

        // A button that sinks or shrinks away under a resting finger is still pressed, unless something new covers it.
        const bool isCovered = !hits.empty() && std::ranges::count(_firstHits, hits[0]) == 0;
        return !isCovered && finger.Reach <= Touch::DragDistance() && _firstHits[0] && _firstHits[0]->IsActive();
    }

    Receiver<IPointerDown, &IPointerDown::OnPointerDown> _down;
    Receiver<IPointerUp, &IPointerUp::OnPointerUp> _up;
    Receiver<IPointerClick, &IPointerClick::OnPointerClick> _click;
    Receiver<IPointerExit, &IPointerExit::OnPointerExit> _exit;
    Receiver<IPointerEnter, &IPointerEnter::OnPointerEnter> _enter;
    Receiver<IPointerDrag, &IPointerDrag::OnPointerDrag> _drag;
    std::vector<Ref<Graphic>> _firstHits; // what was under it as it went down, the topmost first
    bool _isOnScreen;
    Ref<SceneObject> _taker; // the object that it went down on
    bool _isOver = true;     // that
    bool _isHeard = false;   // not while it has come too early
    bool _isDragged = false;
};

std::vector<Press> presses;

} // namespace

void Pointer::SendEvents(std::vector<Finger>& fingers) {
    bool hasClicked = false; // of two that lift in one frame, the second might use a window that the first has left
    for (Finger& finger : fingers) {
        const auto press = std::ranges::find(presses, finger.Id, &Press::Id);
        if (finger.Phase == FingerPhase::Began) {
            if (press != presses.end()) presses.erase(press);
            const std::vector<Ref<Graphic>> hits = HitsAt(finger.Position);
            if (hits.empty()) continue;
            presses.emplace_back(finger, hits[0]->Object(), hits);
        } else if (press != presses.end() && press->IsForScene(finger)) {
            press->LetGo(finger);
            presses.erase(press);
            finger.BeganOverUI = false;
        } else if (press != presses.end()) {
            hasClicked |= press->Follow(finger, !hasClicked);
            if (finger.Phase == FingerPhase::Ended) presses.erase(press);
        }
    }
}

} // namespace Engine
