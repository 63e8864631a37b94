#pragma once

#include "base/services/service_hooks.h"
#include "ecs/scene_binding.h"

namespace Client {

// Stands in the scene of an island's works, and brings their slots, storages and vehicles.
class LogicLevelSceneInstaller : public Engine::Behaviour, public IInstaller {
public:
    static void Describe(TypeRegistry& types);

    void Install(Container& mission) override;

private:
    Engine::Ref<SceneEcsRoot> _sceneEcsRoot;
};

// Gives entities to the views that bind by themselves, before there are buildings to look for them.
class SceneEcsController : public IInitializable {
public:
    SceneEcsController(Engine::Ref<SceneEcsRoot> root, VisualEcsBinder& binder) : _root(root), _binder(binder) {}

    void Initialize() override { _binder.ConvertAll(*_root, ScopeBindType::Mission); }

private:
    const Engine::Ref<SceneEcsRoot> _root;
    VisualEcsBinder& _binder;
};

} // namespace Client
