/*
 * Binds the overlay factory in the mission's container, as itself and as an IAsyncInitializable.
 */
#include "base/services/container.h"
#include "scene/dormant/floor.h"
#include "scene/dormant/overlays/scene_overlay_factory.h"

namespace Client {

void InstallDormantScene(Container& mission) { mission.Bind<SceneOverlayFactory>().AsSelf().As<IAsyncInitializable>(); }

} // namespace Client
