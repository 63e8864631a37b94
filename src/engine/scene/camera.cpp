/*
 * Turns points between the world, the screen and clip space for a camera without perspective, and
 * keeps the list from which the main camera and the drawing order are taken. The conversions go
 * through Place, which puts the camera on whole pixels counted from where its `_course` began, so
 * that drawing and picking agree. These methods are const, yet Place renews the `_course` they
 * share.
 */
#include "engine/scene/camera.h"

#include "engine/app.h"
#include "engine/scene/behaviour_type.h"

#include <glm/common.hpp>
#include <glm/ext/matrix_clip_space.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>

namespace Engine {

void Camera::Describe(TypeRegistry& types) {
    BehaviourType<Camera>(types, "Engine.Camera")
        .Field("_size", &Camera::Size)
        .Field("_width", &Camera::Width)
        .Field("_near", &Camera::Near)
        .Field("_far", &Camera::Far)
        .Field("_depth", &Camera::Depth)
        .Field("_layers", &Camera::Layers)
        .Field("_clears", &Camera::Clears)
        .Field("_background", &Camera::Background)
        .Field("_isMain", &Camera::_isMain);
    BehaviourType<WorldCamera, Camera>(types, "Engine.WorldCamera");
    BehaviourType<UICamera, Camera>(types, "Engine.UICamera");
    BehaviourType<SceneFxCamera, Camera>(types, "Engine.SceneFxCamera");
}

void Camera::OnCreate() {
    std::erase(_all, Ref<Camera>()); // those that have gone
    // Sorted by id, since OnCreate can run in another order than that of creation.
    _all.insert(std::ranges::upper_bound(_all, Id(), {}, &AnyRef::Id), *this);
}

Ref<Camera> Camera::Main() {
    const auto main = std::ranges::find_if(
        _all, [](const Ref<Camera>& camera) { return camera && camera->_isMain && camera->IsActive(); });
    return main == _all.end() ? Ref<Camera>() : *main;
}

std::vector<Ref<Camera>> Camera::InDrawingOrder() {
    std::vector<Ref<Camera>> cameras = _all;
    std::erase_if(cameras, [](const Ref<Camera>& camera) { return !camera || !camera->IsActive(); });
    // The gone ones must be out by now, as the key reads Depth; equal depths go by id.
    std::ranges::sort(cameras, {}, [](const Ref<Camera>& camera) { return std::pair(camera->Depth, camera.Id()); });
    return cameras;
}

bool Camera::Shows(Layer layer) const { return std::ranges::find(Layers, layer) != Layers.end(); }

float Camera::Aspect() const {
    return static_cast<float>(App::ScreenSize.x) / static_cast<float>(std::max(App::ScreenSize.y, 1));
}

Vec3 Camera::Place() const {
    const Quaternion turn = Tm().Rotation();
    const Vec3 exact = glm::inverse(turn) * Tm().Position();
    const Course course{turn, HalfHeight(), App::ScreenSize, exact};
    // A turn, another height or a new screen size starts a new course, as does a move in depth of
    // more than a quarter of Far - Near, 49.975 with the defaults.
    if (!course.IsOf(_course) || std::abs(exact.z - _course.Start.z) > DepthSlack()) _course = course;
    const float pixel = 2 * course.HalfHeight / static_cast<float>(std::max(App::ScreenSize.y, 1));
    const Vec2 start(_course.Start);
    // With a half height of 8 on 1600 pixels, one pixel is 0.01: a start at 1 and an exact 1.234
    // give 1.23. Depth stays exact.
    return {start + glm::round((Vec2(exact) - start) / pixel) * pixel, exact.z};
}

Vec3 Camera::WorldToViewport(Vec3 point) const {
    const Vec3 own = glm::inverse(Tm().Rotation()) * point - Place();
    return {0.5f + own.x / (2 * HalfHeight() * Aspect()), 0.5f + own.y / (2 * HalfHeight()), own.z};
}

Vec3 Camera::WorldToScreen(Vec3 point) const {
    const Vec3 place = WorldToViewport(point);
    return {place.x * static_cast<float>(App::ScreenSize.x), place.y * static_cast<float>(App::ScreenSize.y), place.z};
}

Vec3 Camera::ScreenToWorld(Vec3 point) const {
    const Vec2 share = Vec2(point) / Vec2(App::ScreenSize);
    const Vec3 own((share.x - 0.5f) * 2 * HalfHeight() * Aspect(), (share.y - 0.5f) * 2 * HalfHeight(), point.z);
    return Tm().Rotation() * (Place() + own);
}

Ray Camera::ScreenRay(Vec2 point) const { return {ScreenToWorld({point, 0}), Tm().Forward()}; }

// Depths are those from where the course began: they, too, can then be used again.
glm::mat4 Camera::ToClipSpace() const {
    // Called first, because it may renew `_course`, whose Start.z is read below.
    const Vec3 place = Place();
    glm::mat4 toOwn = glm::mat4_cast(glm::inverse(Tm().Rotation()));
    toOwn[3] = {-place.x, -place.y, -_course.Start.z, 1};
    const float up = HalfHeight(), right = up * Aspect(), slack = DepthSlack();
    // The camera can be up to the slack away from the course's start, so both planes move out by
    // it: with the defaults they lie at -49.875 and 249.975.
    return glm::orthoLH_NO(-right, right, -up, up, Near - slack, Far + slack) * toOwn;
}

} // namespace Engine
