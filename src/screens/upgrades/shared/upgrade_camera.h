#pragma once

#include "base/services/service_hooks.h"
#include "base/tasks/task.h"
#include "engine/canvas/layout/rect_transform.h"
#include "engine/scene/camera.h"
#include "scene/camera/camera_move.h"

namespace Client {

// Brings what the player upgrades into the part of the screen that its window leaves free. The camera may leave its
// bounds for that, and is drawn back into them afterwards.
class UpgradeCamera : public ILateTickable {
public:
    UpgradeCamera(CameraMove& move, Engine::Ref<CameraBounds> bounds, Engine::Ref<Engine::WorldCamera> camera)
        : _move(move), _bounds(bounds), _camera(camera) {}

    // Both end when the camera is there, or the token is cancelled. Without a subject it stays where it is. It goes
    // evenly, or softly where it has to be there within `longest` seconds.
    Task<> LookAtAsync(Engine::Ref<Engine::Transform> subject, Engine::RectTransform& window, CancellationToken token,
        std::optional<float> longest);
    Task<> FollowAsync(Engine::Ref<Engine::Transform> subject, Engine::RectTransform& window, CancellationToken token);

    void Release(); // the window has closed

    void LateTick() override;

private:
    void MakeRoomFor(Engine::RectTransform& window);
    Task<> ApproachAndFollowAsync(Engine::Ref<Engine::Transform> subject, CancellationToken token);

    CameraMove& _move;
    const Engine::Ref<CameraBounds> _bounds;
    const Engine::Ref<Engine::WorldCamera> _camera;

    Vec3 _offset; // from the subject to the camera's pivot
    Engine::Ref<Engine::Transform> _followed;
    bool _isReturning = false;
};

} // namespace Client
