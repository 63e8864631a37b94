#pragma once

#include "engine/scene/camera.h"
#include "engine/scene/scene_object.h"

namespace Engine {

// Turns its object as a camera is turned, so that something flat is always seen from the front.
class FaceToCamera : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void LateUpdate() override {
        if (!_camera) _camera = Camera::Main();
        if (_camera) Tm().SetRotation(_camera->Tm().Rotation());
    }

    Ref<Camera> _camera; // without one, the main camera
};

} // namespace Engine
