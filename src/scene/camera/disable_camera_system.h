#pragma once

#include "ecs/systems/system.h"
#include "engine/scene/camera.h"
#include "ui/screens/screen_manager.h"

namespace Client {

// The island is not drawn while a screen covers it: one whose style says DisableWorldCamera.
class DisableCameraSystem : public QEcs::System {
public:
    DisableCameraSystem(ScreenManager& screens, Engine::Ref<Engine::WorldCamera> camera)
        : _screens(screens), _camera(camera) {}

    void Initialize() override;
    void TearDown() override { _subscriptions.clear(); }

private:
    void Update();

    ScreenManager& _screens;
    const Engine::Ref<Engine::WorldCamera> _camera;
    std::vector<Engine::Layer> _layers; // what it shows when it is on
    std::vector<Subscription> _subscriptions;
};

} // namespace Client
