/*
 * Lets a tap that missed reach a moving object close by. Each target keeps a delayed copy of its
 * position, and FindNear measures from the tap to the stretch between that and the present
 * position, both as seen on the screen.
 */
#include "scene/input/moving_target.h"

#include "base/time/clock.h"
#include "engine/app.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/camera.h"
#include "engine/scene/scenes.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <cmath>

namespace Client {

using namespace Engine;

static float DistanceToWay(Vec2 point, Vec2 from, Vec2 to) {
    const Vec2 way = to - from;
    const float length = glm::dot(way, way);
    // The length is squared here, as the projection needs it. For a point (5, 3) and a way from
    // (0, 0) to (10, 0) the share is 50 / 100, and the distance 3. A target at rest has no length,
    // and would divide by zero.
    const float share = length > 0 ? glm::clamp(glm::dot(point - from, way) / length, 0.f, 1.f) : 0;
    return glm::distance(point, from + way * share);
}

void MovingTarget::Describe(TypeRegistry& types) {
    BehaviourType<MovingTarget>(types, "Client.Scene.Transport.MovingTarget");
}

// At an even speed it lags behind by what the object does in that time.
void MovingTarget::Update() {
    constexpr float fromEyeToFinger = 0.4f; // seconds
    // The exponent makes the lag independent of the frame rate. At 2 units a second it settles
    // near 0.8 units.
    _seenAt = glm::mix(Tm().Position(), _seenAt, std::exp(-Clock::RealDelta() / fromEyeToFinger));
}

Ref<ISceneInputObject> MovingTarget::FindNear(Vec2 point) {
    const Ref<Camera> camera = Camera::Main();
    float nearest = static_cast<float>(App::ScreenSize.x) / 8; // a finger: 9 mm on most phones
    Ref<ISceneInputObject> found;
    for (const Ref<MovingTarget>& target : Scenes::FindAll<MovingTarget>(Hidden::Skip)) {
        if (!camera || !target->IsActive()) continue;
        const auto onScreen = [&](Vec3 place) { return Vec2(camera->WorldToScreen(place)); };
        const float distance = DistanceToWay(point, onScreen(target->_seenAt), onScreen(target->Tm().Position()));
        // The limit shrinks with every find, so the nearest target remains.
        if (distance > nearest) continue;
        nearest = distance;
        found = target->Object().Find<ISceneInputObject>();
    }
    return found;
}

} // namespace Client
