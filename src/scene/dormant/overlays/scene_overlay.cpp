/*
 * Places an overlay on the canvas: a world point goes through the main camera to the screen, and
 * from there into the local space of the overlay's parent.
 */
#include "scene/dormant/overlays/scene_overlay.h"

#include "base/services/container.h"
#include "engine/canvas/canvas.h"

namespace Client {

using namespace Engine;

void SceneOverlayRoot::Install(Container& mission) { mission.BindInstance(Ref(*this)).AsSelf(); }

void SceneOverlayEcsComponent::AddToEntity(Entity& visual) { visual.Set<VSceneOverlay>(*this); }

void SceneOverlayEcsComponent::MoveOver(Vec3 worldPoint) {
    const Vec2 onScreen = Camera::Main()->WorldToScreen(worldPoint);
    const RectTransform& layer = RectTransform::Of(Tm().Parent()->Object());
    Tm().SetLocalPosition(Vec3(layer.ScreenToLocal(onScreen, *TopmostCanvas(Object())->Camera()), 0));
}

} // namespace Client
