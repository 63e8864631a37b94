#pragma once

#include "ecs/systems/system.h"
#include "scene/overlays/scene_overlay.h"

namespace Client {

// Keeps each overlay over its point or its object, wherever the camera looks.
class SceneOverlayUpdatePositionSystem : public System {
public:
    explicit SceneOverlayUpdatePositionSystem(VisualContext& visuals)
        : _fixed(visuals.AllOf<VSceneOverlay, VSceneOverlayPosition>()),
          _following(visuals.AllOf<VSceneOverlay, VSceneOverlayPositionRef>()) {}

    void Execute() override;

private:
    Group& _fixed;
    Group& _following;
};

} // namespace Client
