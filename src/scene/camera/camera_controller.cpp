/*
 * Prepares the bounds, the finger control and the start position of the camera, in that order.
 */
#include "scene/camera/camera_controller.h"

#include "framework/state/game_tags_model.h"
#include "game/world/core_model.h"
#include "game/world/game_tags.h"
#include "game/world/mission_definition.h"
#include "game/world/settings/client_config.h"

namespace Client {

void CameraController::Initialize() {
    // This has to come before SetTarget, which clamps to the chosen variant and would let any
    // position through without one.
    _bounds->SetVariant(static_cast<int>(_core.CurrentMissionDef()->Slots.size()));
    _move.SetActive(true);
    _move.SetTarget(_tags.Has(GameTags::StartCameraPosition) ? _bounds->CameraStartPos() : _config.StartCameraPosition);
}

} // namespace Client
