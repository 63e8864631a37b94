#pragma once

#include "ecs/scene_binding.h"
#include "engine/drawing/renderers/particle_system.h"
#include "scene/views/visual_components.h"

namespace Client {

// The sparkle of a building while a video bonus works on it.
class BonusMultiplierSlotEcsComponent : public Engine::Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types);

    void Play() {
        _VFX->Object().SetActive(true);
        if (!_VFX->IsEmitting()) _VFX->Play();
    }
    void Stop() { _VFX->Object().SetActive(false); }

    void AddToEntity(Entity& visual) override { visual.Set<VBuildingBonus>(*this); }

private:
    Engine::Ref<Engine::ParticleSystem> _VFX;
};

} // namespace Client
