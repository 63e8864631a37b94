#pragma once

#include "base/event.h"
#include "ecs/scene_binding.h"

namespace Client {

// The arrow that hovers over the island, tip down, and leans as the point does at which it is shown. It is made when
// it is first shown, and stays where it is put. Signs behind it make room, unless it leans.
class TutorialArrow3D {
public:
    static constexpr float Height = 3.4f; // to the eye, since it leans towards the camera; with its sway

    explicit TutorialArrow3D(Engine::Ref<SceneEcsRoot> works) : _works(works) {}

    void Show(const Engine::Transform& tip);
    void Hide();

    std::optional<Vec3> Tip() const { return _tip; } // in the world; nothing while it is hidden
    Event<> Placed;

private:
    const Engine::Ref<SceneEcsRoot> _works;
    Engine::Ref<Engine::SceneObject> _arrow;
    std::optional<Vec3> _tip;
};

} // namespace Client
