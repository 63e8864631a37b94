#pragma once

#include "engine/drawing/renderers/particle_system.h"
#include "engine/motion/clip_player.h"
#include "engine/scene/scene_object.h"

namespace Client {

class BuildingClickHandler;
class TimelineBase;

// Stands at the top of a manager's figure. The timeline runs whenever the figure is shown, from its beginning.
class AutomationManagerAnimationObject : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    std::function<void()> Click; // may be empty

    void PlayVfX(); // of the arrival

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

    Engine::Ref<TimelineBase> _timeline;
    std::vector<Engine::Ref<Engine::ParticleSystem>> _VFXs;
    Engine::Ref<BuildingClickHandler> _clickHandlerInfo; // may be missing
};

} // namespace Client
