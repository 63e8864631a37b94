/*
 * Both systems move their overlays on each run, whether or not the point has changed, since the
 * camera may have moved. One reads a stored point, the other the followed transform's current
 * position.
 */
#include "scene/dormant/overlays/scene_overlay_position_system.h"

namespace Client {

void SceneOverlayUpdatePositionSystem::Execute() {
    for (Entity& visual : _fixed) {
        if (const auto& overlay = visual.GetValue<VSceneOverlay>())
            overlay->MoveOver(visual.GetValue<VSceneOverlayPosition>());
    }
}

void SceneOverlayUpdatePositionRefSystem::Execute() {
    for (Entity& visual : _following) {
        const auto& overlay = visual.GetValue<VSceneOverlay>();
        const auto& followed = visual.GetValue<VSceneOverlayPositionRef>();
        if (overlay && followed) overlay->MoveOver(followed->Position());
    }
}

} // namespace Client
