/*
 * Finds what lies in the scene under a finger and raises Tapped for short touches. A finger's
 * first frame decides what it hits and whether it came too early; its last frame decides whether
 * it was a tap. Both are kept in between, so listeners hear what lay there when the finger came
 * down.
 */
#include "engine/input/touch_input.h"

#include "base/time/clock.h"
#include "engine/canvas/input/pointer.h"
#include "engine/input/first_sight.h"
#include "engine/input/touch_answer.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/camera.h"
#include "engine/scene/scenes.h"

#include <map>
#include <ranges>
#include <utility>

namespace Engine {

namespace {

constexpr double LongestTap = 0.5; // seconds
constexpr float Farthest = 10'000;

// A window or a lock may have come between the finger and the scene while it was down.
bool IsTap(const Finger& finger) {
    return finger.Phase == FingerPhase::Ended && finger.IsAlone && !finger.BeganOverUI &&
           finger.Reach <= Touch::DragDistance() && Clock::Real() - finger.StartTime <= LongestTap &&
           !Pointer::IsOverUI(finger);
}

} // namespace

std::vector<Ref<BoxCollider>> TouchInput::HitsAt(Vec2 point) {
    const Ref<Camera> camera = Camera::Main();
    if (!camera) return {};
    const Ray ray = camera->ScreenRay(point);
    // Sorts while it fills, and unlike a plain map keeps two colliders at the same distance.
    std::multimap<float, Ref<BoxCollider>> hits; // by distance
    for (const Ref<BoxCollider>& collider : Scenes::FindAll<BoxCollider>(Hidden::Skip)) {
        const std::optional<float> distance = collider->IsActive() ? collider->Meet(ray) : std::nullopt;
        if (distance && *distance <= Farthest) hits.emplace(*distance, collider);
    }
    const auto colliders = hits | std::views::values;
    return {colliders.begin(), colliders.end()};
}

void TouchInput::Describe(TypeRegistry& types) { BehaviourType<TouchInput>(types, "Engine.TouchInput"); }

void TouchInput::OnEnable() {
    _current = *this;
    _frame = Scenes::At(FrameStep::Input).Subscribe([this] { SendTaps(); });
}

void TouchInput::SendTaps() {
    const TouchAnswer answer;
    for (const Finger& finger : Touch::Fingers()) {
        if (!IsOn()) return; // a tap may end the scene
        if (finger.Phase == FingerPhase::Began) {
            // One list is enough for all fingers, since a tap has to be alone. Where one finger
            // ends in the frame in which another begins, the older stands first in Touch's list
            // and is answered before its hits are replaced.
            _hits = HitsAt(finger.Position);
            _isTooEarly = FirstSight::IsTooEarly(finger, _hits.empty() ? nullptr : &_hits[0]->Object());
        }
        // A tap that hits nothing is raised too, with an empty list.
        if (IsTap(finger) && !_isTooEarly) Tapped.Raise(finger.Start, std::exchange(_hits, {}));
    }
}

} // namespace Engine
