#pragma once

#include "engine/motion/animator.h"
#include "engine/scene/scene_object.h"

namespace Client {

// A worker who fetches a box in one place and brings it to another, all day long.
class Porter : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override;
    void OnDisable() override { _work.Cancel(); }

    Task<> Work(CancellationToken token);
    Task<> WalkTo(Vec3 place, CancellationToken token);
    Task<> Play(std::string_view state, CancellationToken token); // until its clip has ended

    std::string _paths; // the graph that he walks on
    Engine::Ref<Engine::Transform> _from, _to;
    Engine::Ref<Engine::SceneObject> _box;
    Engine::Ref<Engine::Animator> _animator;
    float _speed = 1.1f;

    CancellationSource _work;
};

} // namespace Client
