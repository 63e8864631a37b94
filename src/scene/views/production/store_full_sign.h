#pragma once

#include "ecs/contexts/game_context.h"
#include "ecs/scene_binding.h"
#include "ecs/systems/system.h"
#include "scene/views/visual_components.h"

namespace Client {

// What a building shows while it stands still because there is no room for its product.
class StoreFullSignEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);

    void Show(bool isShown) { _storeFull->SetActive(isShown); }

    void AddToEntity(Entity& visual) override { visual.Set<VStoreFullSign>(*this); }

private:
    Engine::Ref<Engine::SceneObject> _storeFull;
};

// Shows it from the moment in which the worker stands at the full store.
class StoreFullSignVisualSystem : public System {
public:
    StoreFullSignVisualSystem(GameContext& game, VisualContext& visuals);

    void Subscribe() override;
    void Initialize() override;

private:
    void Update(const Entity& building) const;

    Group& _buildings;
    Group& _waiting; // the worker stands at a store, and nothing can change hands
    Group& _signs;
};

} // namespace Client
