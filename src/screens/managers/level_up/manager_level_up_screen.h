#pragma once

#include "base/tasks/task.h"
#include "ecs/components/component.h"
#include "engine/input/touch_input.h"
#include "engine/scene/camera.h"
#include "scene/camera/camera_target.h"

namespace Client {

class CameraMove;
class CameraZoom;

// Celebrates a manager's new level on the island: the windows make way, the camera jumps to the building, and that
// stands lit up in front of a shade while a badge shows the old multiplier and the new. One who has just been hired
// appears first. It is not on the stack of screens; its caller holds the lock.
class ManagerLevelUpScreen {
public:
    struct Args {
        EntityWeakRef Building, Manager;
        std::int64_t OldMult = 0, NewMult = 0;
    };

    ManagerLevelUpScreen(Engine::Ref<Engine::UICamera> uiCamera, Engine::Ref<Engine::WorldCamera> mainCamera,
        Engine::Ref<Engine::TouchInput> touchInput, Engine::Ref<CameraTarget> pivot, CameraMove& cameraMove,
        CameraZoom& cameraZoom)
        : _uiCamera(uiCamera),
          _mainCamera(mainCamera),
          _touchInput(touchInput),
          _pivot(pivot),
          _cameraMove(cameraMove),
          _cameraZoom(cameraZoom) {}

    // Ends at once for a building that is closed or not to be seen. However it ends, everything is then as before.
    // The token is the WhileShown of the window that it plays over.
    Task<> PlayAnimationAsync(Args args, CancellationToken token);

private:
    class Stage;

    const Engine::Ref<Engine::UICamera> _uiCamera;
    const Engine::Ref<Engine::WorldCamera> _mainCamera;
    const Engine::Ref<Engine::TouchInput> _touchInput;
    const Engine::Ref<CameraTarget> _pivot;
    CameraMove& _cameraMove;
    CameraZoom& _cameraZoom;
};

} // namespace Client
