#pragma once

#include "ecs/systems/system.h"
#include "scene/camera/camera_zoom.h"
#include "ui/locker/screen_locker.h"
#include "ui/screens/screen_manager.h"

namespace Client {

// The player can zoom while the main screen is on top and not locked.
class InputLockerSystem : public QEcs::System {
public:
    InputLockerSystem(CameraZoom& zoom, ScreenManager& screens, ScreenLocker& locker)
        : _zoom(zoom), _screens(screens), _locker(locker) {}

    void Initialize() override;
    void TearDown() override { _subscriptions.clear(); }

private:
    void Update();

    CameraZoom& _zoom;
    ScreenManager& _screens;
    ScreenLocker& _locker;
    std::vector<Subscription> _subscriptions;
};

} // namespace Client
