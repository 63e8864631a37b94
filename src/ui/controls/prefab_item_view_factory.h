#pragma once

#include "engine/canvas/input/loop_scroll_view.h"
#include "engine/scene/template.h"

namespace Vantor {

// Gives the LoopScrollView on its object its items: copies of one layout, from the pool.
class PrefabItemViewFactory : public Engine::Behaviour, public Engine::ILoopScrollItemViewFactory {
public:
    static void Describe(TypeRegistry& types);

    Engine::Ref<Engine::SceneObject> GetObject() override;
    void ReturnObject(Engine::Transform& item) override;

private:
    void OnCreate() override;

    Engine::Asset<Engine::Template> _viewPrefab;

    Engine::Ref<Engine::SceneObject> _poolRoot; // below which they wait
};

} // namespace Vantor
