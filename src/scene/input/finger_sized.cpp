/*
 * Measures in every late update how much of the world a finger covers at the present zoom, and
 * scales the object to that.
 */
#include "scene/input/finger_sized.h"

#include "engine/app.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/camera.h"
#include "engine/scene/transform.h"

#include <glm/geometric.hpp>

#include <algorithm>

namespace Client {

using namespace Engine;

float FingerWidth() { return static_cast<float>(App::ScreenSize.x) / 8; } // 9 mm on most phones

void FingerSized::Describe(TypeRegistry& types) {
    BehaviourType<FingerSized>(types, "Client.Scene.Input.FingerSized").Field("_least", &FingerSized::_least);
}

void FingerSized::LateUpdate() {
    const Ref<Camera> camera = Camera::Main();
    if (!camera) return;
    // Both points have the same depth and lie one finger apart on the screen, so their distance is
    // the finger's width in world units.
    const float finger = glm::distance(camera->ScreenToWorld({FingerWidth(), 0, 0}), camera->ScreenToWorld(Vec3(0)));
    const float size = std::max(finger, _least);
    Tm().SetLocalScale({size, size, 1});
}

} // namespace Client
