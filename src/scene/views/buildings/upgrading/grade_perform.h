#pragma once

#include "ecs/scene_binding.h"
#include "engine/drawing/renderers/particle_system.h"
#include "engine/motion/tween_preset.h"

namespace Client {

// The looks that a building's body has for its levels, and the pop with which a new one comes.
class GradePerformEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);

    bool HasBody(std::string_view name) const;
    void ReplaceBody(std::string_view name); // shows the one of that name, and no other
    void AnimateBuilding();

    void AddToEntity(Entity& visual) override;

private:
    Task<> AnimateSoonAsync();

    std::vector<Engine::Ref<Engine::SceneObject>> _bodies;
    Engine::Ref<Engine::TweenPreset> _gradeAnimation;
    Engine::Ref<Engine::ParticleSystem> _gradeParticles;
};

} // namespace Client
