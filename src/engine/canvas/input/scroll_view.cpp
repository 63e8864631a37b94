/*
 * Moves a content rectangle within its viewport by changing its local position, driven by a
 * finger, the mouse's wheel or the speed that is left. One state decides who moves it: a drag
 * leads to Dragged and then Gliding, the wheel to Turned, and Update carries both on until they
 * come to Resting. The offset is not stored but read anew from where the content is, so a resting
 * view accepts wherever other code has put it.
 */
#include "engine/canvas/input/scroll_view.h"

#include "base/time/clock.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/graphics/clip_area.h"
#include "engine/scene/behaviour_type.h"

#include <cmath>

namespace Engine {

void ScrollArea::Describe(TypeRegistry& types) {
    BehaviourType<ScrollArea>(types, "Engine.ScrollArea")
        .Field("_content", &ScrollArea::_content)
        .Field("_horizontal", &ScrollArea::Horizontal)
        .Field("_vertical", &ScrollArea::Vertical);
}

void ScrollView::Describe(TypeRegistry& types) { BehaviourType<ScrollView, ScrollArea>(types, "Engine.ScrollView"); }

void ScrollArea::OnCreate() {
    if (!Object().Find<ClipArea>()) Object().Add<ClipArea>();
    if (!Object().Find<Graphic>()) Object().Add<EmptyGraphic>(); // so that the finger also finds it between the content
}

// Where the content is

// Not by way of the world: a window that closes may have shrunk to nothing there.
Vec2 ScrollArea::Offset() const {
    const RectTransform& view = Viewport();
    const auto inView = [&](Vec2 corner) {
        Vec3 place(corner, 0);
        for (const Transform* at = _content.Get(); at && at != &view; at = at->Parent())
            place = at->LocalPosition() + at->LocalRotation() * (at->LocalScale() * place);
        return Vec2(place);
    };
    // Corner 0 is the lower left, corner 2 the upper right. With the view's upper edge at 50 and
    // the content's at 80, the vertical offset is 30: it grows as the content goes up, and the
    // horizontal one as it goes left.
    const Vec2 lower = inView(_content->LocalCorners()[0]), upper = inView(_content->LocalCorners()[2]);
    return {view.LocalCorners()[0].x - lower.x, upper.y - view.LocalCorners()[2].y};
}

Vec2 ScrollArea::Range() const {
    // Content 300 high in a view of 100 can go 200. Content that fits, or an axis that is locked,
    // gives 0.
    const Vec2 hidden = _content->Size() * Vec2(_content->LocalScale()) - Viewport().Size();
    return glm::max(hidden, Vec2()) * Vec2(Horizontal, Vertical);
}

void ScrollArea::SetOffset(Vec2 offset) {
    // Moves by the difference, so a locked axis keeps its place whatever offset is asked for.
    const Vec2 way = (offset - Offset()) * Vec2(Horizontal, Vertical);
    _content->SetLocalPosition(_content->LocalPosition() + Vec3(-way.x, way.y, 0));
}

void ScrollArea::StopMovement() {
    _state = Resting;
    _speed = {};
}

// How it moves

namespace {

// Beyond its ends the content never goes farther than half of the room that there is for it.
Vec2 Stretch(Vec2 beyond, Vec2 room) { return beyond / (1.f + 2.f * glm::abs(beyond) / room); }
// Undoes Stretch: in a room of 100, 50 beyond is shown as 25, and 25 comes back as 50. The lower
// limit keeps the divisor above zero where the content lies half the room or more beyond.
Vec2 Unstretch(Vec2 beyond, Vec2 room) { return beyond / glm::max(1.f - 2.f * glm::abs(beyond) / room, 0.01f); }

} // namespace

void ScrollArea::OnPointerDrag(const Finger& finger) {
    if (_state == Dragged && finger.Id != _finger) return;
    if (finger.Phase == FingerPhase::Began) {
        // A touch stops both a glide and a turn of the wheel. The hold is only taken with the next
        // event, when the drag really starts.
        _speed = {};
        _state = Gliding; // back, where it lies beyond its ends
        return;
    }
    const Vec2 room = Viewport().Size(), offset = Offset(), range = Range();
    const Vec2 point = Viewport().ScreenToLocal(finger.Position, *TopmostCanvas(Object())->Camera());
    if (!std::isfinite(point.x) || !std::isfinite(point.y)) return StopMovement(); // it has shrunk to nothing
    // Signed like the offset, which grows as the finger goes left or up.
    const Vec2 hand(-point.x, point.y);
    if (_state != Dragged) {
        _state = Dragged;
        _finger = finger.Id;
        const Vec2 end = glm::clamp(offset, Vec2(), range);
        // Chosen so that the content does not jump when it is caught, even while it lies beyond an
        // end. At offset 0 with the hand at 30 the hold is -30; the hand at 50 then wants 20.
        _hold = end + Unstretch(offset - end, room) - hand;
    }
    const Vec2 wanted = _hold + hand, end = glm::clamp(wanted, Vec2(), range);
    SetOffset(end + Stretch(wanted - end, room));
    const bool hasEnded = finger.Phase == FingerPhase::Ended; // mostly without another movement
    // A finger that lifts where it last was would mix in a speed of zero and halve the glide. No
    // time passed would mean dividing by zero.
    if (Clock::RealDelta() > 0 && !(hasEnded && finger.Position == finger.LastPosition))
        _speed = glm::mix(_speed, (Offset() - offset) / Clock::RealDelta(), 0.5f);
    if (hasEnded) _state = Gliding;
}

void ScrollArea::FollowWheel(const Touch::Wheel& wheel) {
    const std::vector<Ref<Graphic>> hits = Pointer::HitsAt(wheel.Pointer);
    for (const Transform* place = hits.empty() ? nullptr : &hits[0]->Tm(); place; place = place->Parent())
        if (const auto view = place->Object().Find<ScrollArea>()) return view->Turn(wheel.Notches);
}

// Notches add to a goal not yet reached, so quick ones are not lost: with the goal at 520, a notch
// of -1 leads to 780, if the range allows. A drag goes first.
void ScrollArea::Turn(int notches) {
    constexpr float notch = 260; // units
    if (_state == Dragged) return;
    const float from = _state == Turned ? _goal : Offset().y;
    _goal = glm::clamp(from - static_cast<float>(notches) * notch, 0.f, Range().y);
    _state = Turned;
}

void ScrollArea::ApproachGoal() {
    constexpr float pull = 12; // shares in a second
    const Vec2 offset = Offset();
    // The exponential makes the pace independent of the frame rate: of 260 units, about 78 are
    // left after a tenth of a second.
    const float left = (_goal - offset.y) * std::exp(-Clock::RealDelta() * pull);
    if (std::abs(left) < 0.5f) _state = Resting;
    SetOffset({offset.x, _state == Resting ? _goal : _goal - left});
}

void ScrollArea::Update() {
    if (_state == Turned) return ApproachGoal();
    if (_state != Gliding) return;
    constexpr float slowest = 20, friction = 2.2f, endFriction = 20, pull = 12; // units and shares in a second
    const float seconds = Clock::RealDelta();
    const Vec2 range = Range();
    Vec2 offset = Offset();
    bool isResting = true;
    for (const int axis : {0, 1}) {
        float &place = offset[axis], &speed = _speed[axis];
        const float end = glm::clamp(place, 0.f, range[axis]), beyond = place - end;
        // Beyond an end the speed dies far sooner, so that the pull back wins.
        speed *= std::exp(-seconds * (beyond == 0 ? friction : endFriction));
        place = end + beyond * std::exp(-seconds * pull) + speed * seconds;
        // Both axes must be slow and within their ends before the view rests; one that still moves
        // keeps Update going.
        if (std::abs(speed) > slowest || std::abs(beyond) > 0.5f) {
            isResting = false;
        } else {
            speed = 0;
            place = end;
        }
    }
    SetOffset(offset);
    if (isResting) _state = Resting;
}

// By shares

Vec2 ScrollView::NormalizedPosition() const {
    const Vec2 range = Range(), offset = Offset();
    // The vertical share is turned round, as offsets count from the top: 50 of 200 gives 0.75.
    // Where nothing is hidden, the answer is the upper left.
    return {range.x > 0 ? offset.x / range.x : 0, range.y > 0 ? 1 - offset.y / range.y : 1};
}

void ScrollView::SetNormalizedPosition(Vec2 position) {
    // Otherwise a glide or a turn would carry the content away again in the next Update.
    StopMovement();
    const Vec2 share = glm::clamp(position, Vec2(0), Vec2(1));
    SetOffset(Range() * Vec2(share.x, 1 - share.y));
}

} // namespace Engine
