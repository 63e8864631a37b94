#pragma once

#include "ecs/systems/system.h"
#include "scene/dormant/overlays/scene_overlay.h"

namespace Client {

// These two keep each overlay over its point, or over its object, wherever the camera looks.
class SceneOverlayUpdatePositionSystem : public System {
public:
    explicit SceneOverlayUpdatePositionSystem(VisualContext& visuals)
        : _fixed(visuals.AllOf<VSceneOverlay, VSceneOverlayPosition>()) {}

    void Execute() override;

private:
    Group& _fixed;
};

class SceneOverlayUpdatePositionRefSystem : public System {
public:
    explicit SceneOverlayUpdatePositionRefSystem(VisualContext& visuals)
        : _following(visuals.AllOf<VSceneOverlay, VSceneOverlayPositionRef>()) {}

    void Execute() override;

private:
    Group& _following;
};

} // namespace Client
