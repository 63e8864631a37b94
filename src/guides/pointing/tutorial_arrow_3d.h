#pragma once

#include "ecs/scene_binding.h"

namespace Client {

// The arrow that hovers over the island, tip down. It is made when it is first shown, and stays where it is put.
class TutorialArrow3D {
public:
    explicit TutorialArrow3D(Engine::Ref<SceneEcsRoot> works) : _works(works) {}

    void Show(const Engine::Transform& tip);
    void Hide();

private:
    const Engine::Ref<SceneEcsRoot> _works;
    Engine::Ref<Engine::SceneObject> _arrow;
};

} // namespace Client
