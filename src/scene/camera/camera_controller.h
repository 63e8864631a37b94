#pragma once

#include "base/services/service_hooks.h"
#include "scene/camera/camera_bounds.h"
#include "scene/camera/camera_move.h"

namespace Vantor {
class GameTagsModel;
}

namespace Client {

class CoreModel;
struct PlayGameConfig;

// Sets the camera up for a mission: chooses its bounds, puts it at its start and hands it to the player's finger. It
// starts at the island's own marker once the tutorial has shown the way there, and before that at the configured place.
class CameraController : public IInitializable {
public:
    CameraController(Engine::Ref<CameraBounds> bounds, CameraMove& move, const GameTagsModel& tags,
        const CoreModel& core, const PlayGameConfig& config)
        : _bounds(bounds), _move(move), _tags(tags), _core(core), _config(config) {}

    void Initialize() override;

private:
    const Engine::Ref<CameraBounds> _bounds;
    CameraMove& _move;
    const GameTagsModel& _tags;
    const CoreModel& _core;
    const PlayGameConfig& _config;
};

} // namespace Client
