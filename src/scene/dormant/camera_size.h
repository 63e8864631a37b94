#pragma once

#include "base/event.h"
#include "engine/scene/camera.h"

namespace Client {

// Keeps the width that the camera on its object shows, whatever the screen's shape.
class CameraSize : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    float CameraWidth = 1440; // units

private:
    void OnCreate() override { Apply(); }
    void LateUpdate() override { Apply(); }
    void Apply();
};

// Keeps the camera on its object at the zoom of another one.
class LinkedCameraSize : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override;
    void OnDisable() override { _frame = {}; }

    Engine::Ref<Engine::Camera> _masterCamera;
    Subscription _frame;
};

} // namespace Client
