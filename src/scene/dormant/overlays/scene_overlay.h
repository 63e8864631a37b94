#pragma once

#include "base/services/service_hooks.h"
#include "ecs/scene_binding.h"

// Overlays are pieces of canvas that mark a point of the island. They keep their size at every zoom.
namespace Client {

enum class OverlayLayer { Background, Foreground };

// Stands on the screen's canvas, below all windows, and holds the overlays.
class SceneOverlayRoot : public Engine::Behaviour, public IInstaller {
public:
    static void Describe(TypeRegistry& types);

    Engine::Transform& GetRoot(OverlayLayer layer) const {
        return layer == OverlayLayer::Background ? *_backgroundRoot : *_foregroundRoot;
    }

    void Install(Container& mission) override;

private:
    Engine::Ref<Engine::Transform> _backgroundRoot, _foregroundRoot;
};

// Stands at the top of an overlay's template, beside its SceneEcsEntity.
class SceneOverlayEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);

    void AddToEntity(Entity& visual) override;

    void MoveOver(Vec3 worldPoint); // to where the main camera shows that
};

// The entity of an overlay has the first two, and one of the others.
struct VSceneOverlay : ValueComponent<Engine::Ref<SceneOverlayEcsComponent>> {};
struct VTransform : ValueComponent<Engine::Ref<Engine::Transform>> {};
struct VSceneOverlayPosition : ValueComponent<Vec3> {};
struct VSceneOverlayPositionRef : ValueComponent<Engine::Ref<Engine::Transform>> {};

} // namespace Client
